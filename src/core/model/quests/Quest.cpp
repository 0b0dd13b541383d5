#include "model/quests/Quest.h"

#include "util/Clock.h"
#include "util/sprintf.h"

#include <algorithm>

bool Quest::isUnlocked() const { return unlockAt < Clock::time(); }

bool Quest::isExpired() const { return expiresAt < Clock::time(); }

double Quest::progressShare() const { return std::min(progress() / static_cast<double>(goal.parameterX), 1.0); }

bool Quest::countsArea(int area) const {
    switch (type) {
    case QuestType::GATHER_POINTS: // the text names no last level
        return area >= static_cast<int>(goal.parameterY.value_or(1));
    case QuestType::WIN_LAYOUTS:
    case QuestType::MATCH_TILES_IN_AREA:
        return area >= static_cast<int>(goal.parameterY.value_or(0)) &&
               area <= static_cast<int>(goal.parameterZ.value_or(0));
    default:
        return true;
    }
}

std::string Quest::toString() const {
    return util::sprintf("Quest (%s %s %d/%d)", type, difficulty, progress(), goal.parameterX);
}
