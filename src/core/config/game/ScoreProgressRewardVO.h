#pragma once

#include "config/game/InventoryItemConfig.h"

#include <vector>

// An item that a score milestone may grant.
struct ScoreProgressRewardVO {
    InventoryItemType itemType;
    std::optional<InventoryItemConfig> config; // without one, that of the game configuration's list counts
    double weight = 1; // its chance among the others
};

// Entries that name no item are left out.
std::vector<ScoreProgressRewardVO> readScoreProgressRewards(JsonView list);

struct ScoreProgressRewardMileStoneVO {
    std::uint32_t mileStone; // points
    std::vector<ScoreProgressRewardVO> rewards; // none: the game configuration's list counts
};
