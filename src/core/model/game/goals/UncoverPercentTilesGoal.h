#pragma once

#include "model/game/goals/AbstractGoalWithLayout.h"

// Take at least so many of a hundred tiles.
class UncoverPercentTilesGoal : public AbstractGoalWithLayout {
public:
    UncoverPercentTilesGoal(LayoutModel& layout, int percentTilesToSolve);

    LevelGoalType goalType() const override { return LevelGoalType::MATCH_TILES; }
    int progress() const override;
    int value() const override { return _percentTilesToSolve; }

private:
    int _percentTilesToSolve;
};
