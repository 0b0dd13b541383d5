/*
 * Hands 0 and an empty freeze config to the base class and adds only its own type.
 */
#pragma once

#include "model/game/constraints/AbstractConstraintModel.h"

class NoneConstraintModel : public AbstractConstraintModel {
public:
    NoneConstraintModel() : AbstractConstraintModel(0, {}) {}

    LevelConstraintType constraintType() const override { return LevelConstraintType::NONE; }
};
