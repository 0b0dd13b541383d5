/*
 * Providers with a higher number go first; equal ones don't block each other.
 */
#pragma once

enum class TicketsProviderPriority { LOW = 0, NORMAL = 3, HIGH = 6, MAX = 9 };
