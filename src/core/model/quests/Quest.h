#pragma once

#include "model/inventory/RewardVO.h"
#include "model/quests/QuestGoal.h"
#include "model/quests/QuestType.h"

#include <vector>

class LevelId;

// One of the player's three quests: what it asks for, what it pays, and how far he has come. It opens at one moment
// and is replaced after another one, unless it is complete by then: then it waits to be collected. Times are
// milliseconds of the game's clock.
struct Quest {
    QuestType type;
    QuestDifficulty difficulty;
    double unlockAt;
    double expiresAt;
    QuestGoal goal;
    RewardVO reward;
    int count = 0;
    std::vector<int> wonLevels = {}; // in place of the count where each level counts once; numbered from 1
    bool isGenerated = true; // and has not been open yet
    bool isNew = false; // the player has not seen it yet

    bool isUnlocked() const;
    bool isExpired() const;

    int progress() const { return type == QuestType::WIN_LAYOUTS ? static_cast<int>(wonLevels.size()) : count; }
    bool isComplete() const { return progress() >= static_cast<int>(goal.parameterX); }
    double progressShare() const; // from 0 to 1

    // Whether a game of the level may bring it on.
    bool countsIn(const LevelId& level) const;

    std::string toString() const;

    bool operator==(const Quest&) const = default;
};
