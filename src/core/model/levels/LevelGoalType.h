/*
 * Ties each goal of a level to its name in the data by position.
 */
#pragma once

#include "util/enumNames.h"

enum class LevelGoalType { MATCH_TILES, MATCH_GOAL_TILES, UNCOVER_IMAGES, SOLVE_ALL_LAYOUTS };

template <>
inline constexpr auto enumNames<LevelGoalType> = std::to_array<std::string_view>(
    {"all", "tiles", "images", "allLayouts"});
