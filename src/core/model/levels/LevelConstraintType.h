/*
 * Ties each kind of limit to its data name by position.
 */
#pragma once

#include "util/enumNames.h"

enum class LevelConstraintType { TIME, MOVES, NONE };

template <>
inline constexpr auto enumNames<LevelConstraintType> = std::to_array<std::string_view>({"time", "moves", "none"});
