#pragma once

#include "util/enumNames.h"

enum class QuestType {
    WIN_LAYOUTS, // different levels of some areas
    MATCH_GOLDEN_TILES,
    USE_POWER_UP, // or a booster
    MATCH_TILES_IN_AREA,
    RESHUFFLE,
    PLAY_TIME,
    FREE_ANIMALS,
    GATHER_POINTS, // from an area on
    SEND_GIFTS,
    SEND_INVITES,
};
template <>
inline constexpr auto enumNames<QuestType> = std::to_array<std::string_view>(
    {"winLayouts", "matchGoldenTiles", "usePowerUp", "matchTilesInArea", "reshuffle", "playTime", "freeAnimals",
        "gatherPoints", "sendGifts", "sendInvites"});

// The player has one quest of each.
enum class QuestDifficulty { EASY, MEDIUM, HARD };
template <>
inline constexpr auto enumNames<QuestDifficulty> = std::to_array<std::string_view>({"easy", "medium", "hard"});
