/*
 * Compares the number of solved tiles with the number of all tiles, so a pair taken moves the
 * progress by two.
 */
#pragma once

#include "model/game/goals/AbstractGoalWithLayout.h"

class SolveAllTilesGoal : public AbstractGoalWithLayout {
public:
    using AbstractGoalWithLayout::AbstractGoalWithLayout;

    LevelGoalType goalType() const override { return LevelGoalType::MATCH_TILES; }
    int progress() const override { return solvedTilesCount(); }
    int value() const override { return static_cast<int>(_layout.tiles().size()); }
};
