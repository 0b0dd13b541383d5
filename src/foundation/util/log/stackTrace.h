#pragma once

#include <string>

// Who calls, a line for each function. Empty where the system doesn't tell.
std::string stackTrace();
