/*
 * Takes one from the value for a solved pair unless the constraint is frozen, and only then lets
 * the base class handle the pair.
 */
#pragma once

#include "model/game/constraints/AbstractConstraintModel.h"

class MovesConstraintModel : public AbstractConstraintModel {
public:
    using AbstractConstraintModel::AbstractConstraintModel;

    LevelConstraintType constraintType() const override { return LevelConstraintType::MOVES; }

    void onTilePairSolved() override {
        if (!frozen()) {
            setValue(value() - 1);
        }
        AbstractConstraintModel::onTilePairSolved(); // the pair that ends a freeze is still free
    }
};
