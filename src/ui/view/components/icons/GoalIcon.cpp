/*
 * Picks the picture by goal and size, and has the base class write a nonzero amount after an "x".
 */
#include "view/components/icons/GoalIcon.h"

#include "view/components/factories/IconFactory.h"

GoalIcon::GoalIcon(LevelGoalType type, std::uint32_t amount, bool big)
    : AbstractGameIcon(
          IconFactory::getGoalIconTexture(type, big), {.big = big, .amount = amount, .amountPrefix = "x"}) {}
