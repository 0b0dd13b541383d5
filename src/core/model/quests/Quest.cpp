/*
 * Derives a quest's state from its own fields and the game's clock, and changes nothing.
 */
#include "model/quests/Quest.h"

#include "model/levels/LevelId.h"
#include "util/Clock.h"
#include "util/sprintf.h"

#include <algorithm>

bool Quest::isUnlocked() const { return unlockAt < Clock::time(); }

bool Quest::isExpired() const { return expiresAt < Clock::time(); }

double Quest::progressShare() const { return std::min(progress() / static_cast<double>(goal.parameterX), 1.0); }

bool Quest::countsIn(const LevelId& level) const {
    const auto [name, countsInAreas, untilLastLevel] = traitsOf(type);
    const std::uint32_t area = level.areaIndex() + 1;
    // For areas 3 to 5, area index 2 is area 3 and counts, index 5 is area 6 and doesn't, unless
    // the type runs to the last level. An absent last area reads as 0 and so excludes all others.
    const bool isInRange = !countsInAreas || (area >= goal.parameterY.value_or(0) &&
                                                 (untilLastLevel || area <= goal.parameterZ.value_or(0)));
    return isInRange && std::ranges::find(wonLevels, level.levelGlobalIndex() + 1) == wonLevels.end();
}

std::string Quest::toString() const {
    return util::sprintf("Quest (%s %s %d/%d)", type, difficulty, progress(), goal.parameterX);
}
