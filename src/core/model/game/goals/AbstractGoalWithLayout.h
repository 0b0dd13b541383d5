#pragma once

#include "model/game/goals/AbstractGoal.h"
#include "model/game/layout/LayoutModel.h"

// The goal of one layout, which owns it. It follows every pair that leaves the board, whoever takes it.
class AbstractGoalWithLayout : public AbstractGoal {
public:
    explicit AbstractGoalWithLayout(LayoutModel& layout);

    int solvedTilesCount() const;

protected:
    virtual void layout_tilePairSolvedHandler(const TilePairVO& pair);

    LayoutModel& _layout;
};
