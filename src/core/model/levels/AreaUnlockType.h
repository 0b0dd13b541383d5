#pragma once

#include "util/enumNames.h"

// The ways in which a locked area opens.
enum class AreaUnlockType { PURCHASE, FRIENDS, TIME };

template <>
inline constexpr auto enumNames<AreaUnlockType> = std::to_array<std::string_view>(
    {"unlock_by_purchase", "unlock_by_friends", "unlock_by_time"});
