#pragma once

#include <string_view>

enum class LevelGoalType { MATCH_TILES, MATCH_GOAL_TILES, UNCOVER_IMAGES, SOLVE_ALL_LAYOUTS };

constexpr std::string_view toString(LevelGoalType type) {
    constexpr std::string_view NAMES[] = {"all", "tiles", "images", "allLayouts"};
    return NAMES[static_cast<int>(type)];
}
