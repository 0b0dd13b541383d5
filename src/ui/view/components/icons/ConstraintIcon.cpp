/*
 * Picks the picture by limit and size, and has the base class write a nonzero amount after an "x".
 */
#include "view/components/icons/ConstraintIcon.h"

#include "view/components/factories/IconFactory.h"

ConstraintIcon::ConstraintIcon(LevelConstraintType type, std::uint32_t amount, bool big)
    : AbstractGameIcon(
          IconFactory::getConstraintIconTexture(type, big), {.big = big, .amount = amount, .amountPrefix = "x"}) {}
