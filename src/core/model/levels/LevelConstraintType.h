#pragma once

#include <string_view>

enum class LevelConstraintType { TIME, MOVES, NONE };

constexpr std::string_view toString(LevelConstraintType type) {
    constexpr std::string_view NAMES[] = {"time", "moves", "none"};
    return NAMES[static_cast<int>(type)];
}
