#pragma once

#include "model/game/level/goals/AbstractGoal.h"
#include "model/game/level/layout/LayoutModel.h"

// The goal of one layout, which owns it. It follows every pair that leaves the board, whoever takes it.
class AbstractGoalWithLayout : public AbstractGoal {
public:
    explicit AbstractGoalWithLayout(LayoutModel& layout);

    int solvedTilesCount() const;

protected:
    virtual void layout_tilePairSolvedHandler(const TilePairVO& pair);

    LayoutModel& _layout;
};
