#pragma once

#include "model/quests/Quest.h"

#include <map>
#include <set>

// Makes quests as questsConfig.json tells. What it can't use of the file is skipped, with an error in the log.
class QuestsFactory {
public:
    explicit QuestsFactory(JsonView file);

    // Open at once. None when the file has none for that difficulty.
    std::optional<Quest> makeFirstQuest(QuestDifficulty difficulty) const;

    // What follows a quest that was collected or has expired, for a player who has come to that area (from 1). It
    // is of none of the excluded types if there is another one, and of the old quest's own only when nothing else fits.
    std::optional<Quest> makeSuccessor(const Quest& old, int playerArea, const std::set<QuestType>& excluded) const;

    // Moves what lies further ahead than any quest of its difficulty can. Such times were written while the clock
    // was wrong.
    void limitWait(Quest& quest) const;

private:
    using ByArea = std::map<int, int>; // from an area on

    struct Goal {
        QuestType type;
        QuestDifficulty difficulty;
        ByArea amounts;
        ByArea firstAreas; // for those that count in some areas only
        RewardVO reward;
    };
    struct Times {
        double respawn = 0; // milliseconds until the next quest opens
        double refresh = 0; // and how long it stays open
    };

    static ByArea readByArea(JsonView table);
    static int valueFor(int area, const ByArea& table);

    void readGoal(JsonView entry);
    const Goal* chooseGoal(QuestDifficulty difficulty, int area, const std::set<QuestType>& excluded) const;
    const Times& times(QuestDifficulty difficulty) const { return _times[static_cast<int>(difficulty)]; }

    std::array<Times, 3> _times;
    std::vector<Goal> _goals;
    std::vector<Quest> _firstQuests;
};
