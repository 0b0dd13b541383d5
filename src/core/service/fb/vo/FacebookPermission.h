#pragma once

#include "util/enumNames.h"

// What the player can allow the game to read.
enum class FacebookPermission { PUBLIC_PROFILE, USER_FRIENDS };
template <>
inline constexpr auto enumNames<FacebookPermission> = std::to_array<std::string_view>(
    {"public_profile", "user_friends"});
