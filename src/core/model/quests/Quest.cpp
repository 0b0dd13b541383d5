#include "model/quests/Quest.h"

#include "util/Clock.h"
#include "util/sprintf.h"

#include <algorithm>

bool Quest::isUnlocked() const { return unlockAt < Clock::time(); }

bool Quest::isExpired() const { return expiresAt < Clock::time(); }

double Quest::progressShare() const { return std::min(progress() / static_cast<double>(goal.parameterX), 1.0); }

bool Quest::countsArea(std::uint32_t area) const {
    const auto [name, countsInAreas, untilLastLevel] = traitsOf(type);
    return !countsInAreas ||
           (area >= goal.parameterY.value_or(0) && (untilLastLevel || area <= goal.parameterZ.value_or(0)));
}

std::string Quest::toString() const {
    return util::sprintf("Quest (%s %s %d/%d)", type, difficulty, progress(), goal.parameterX);
}
