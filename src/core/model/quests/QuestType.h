#pragma once

#include "util/enumNames.h"

#include <algorithm>

enum class QuestType {
    WIN_LAYOUTS, // different levels
    MATCH_GOLDEN_TILES,
    USE_POWER_UP, // or a booster
    MATCH_TILES_IN_AREA,
    RESHUFFLE,
    PLAY_TIME,
    FREE_ANIMALS,
    GATHER_POINTS,
    SEND_GIFTS,
    SEND_INVITES,
};

// Each type in its order: the name that files, stored rows and texts use, and in which levels it counts.
struct QuestTypeTraits {
    std::string_view name;
    bool countsInAreas = false; // those of the goal, not all
    bool untilLastLevel = false; // whatever last area the goal names
};
inline constexpr auto QUEST_TYPES = std::to_array<QuestTypeTraits>({
    {.name = "winLayouts", .countsInAreas = true},
    {.name = "matchGoldenTiles"},
    {.name = "usePowerUp"},
    {.name = "matchTilesInArea", .countsInAreas = true},
    {.name = "reshuffle"},
    {.name = "playTime"},
    {.name = "freeAnimals"},
    {.name = "gatherPoints", .countsInAreas = true, .untilLastLevel = true},
    {.name = "sendGifts"},
    {.name = "sendInvites"},
});
constexpr const QuestTypeTraits& traitsOf(QuestType type) { return QUEST_TYPES[static_cast<std::size_t>(type)]; }

template <>
inline constexpr auto enumNames<QuestType> = [] {
    std::array<std::string_view, QUEST_TYPES.size()> names;
    std::ranges::transform(QUEST_TYPES, names.begin(), &QuestTypeTraits::name);
    return names;
}();

// The player has one quest of each.
enum class QuestDifficulty { EASY, MEDIUM, HARD };
template <>
inline constexpr auto enumNames<QuestDifficulty> = std::to_array<std::string_view>({"easy", "medium", "hard"});
