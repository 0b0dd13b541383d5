/*
 * Ties a limit type to the common icon layout, adding nothing but a constructor.
 */
#pragma once

#include "model/levels/LevelConstraintType.h"
#include "view/components/icons/AbstractGameIcon.h"

// A level's limit.
class ConstraintIcon : public AbstractGameIcon {
public:
    // An amount of 0 leaves the picture without a label.
    explicit ConstraintIcon(LevelConstraintType type, std::uint32_t amount = 0, bool big = false);
};
