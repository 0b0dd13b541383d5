#pragma once

#include "config/game/ScoreProgressRewardVO.h"
#include "model/game/constraints/AbstractConstraintModel.h"
#include "model/game/goals/AbstractGoal.h"
#include "model/game/layout/LayoutModel.h"

// A level as its puzzle file tells it, dealt and ready to play. Whoever still shows it when the game has gone, such
// as a popup with its result, shares it.
class PuzzleModel {
public:
    using Layouts = std::vector<std::unique_ptr<LayoutModel>>; // played one after the other
    using MileStones = std::vector<ScoreProgressRewardMileStoneVO>;

    PuzzleModel(Layouts layouts, std::unique_ptr<AbstractConstraintModel> constraint, MileStones mileStones);

    const Layouts& layouts() const { return _layouts; }
    AbstractGoal& goal() const { return _allLayoutsGoal ? *_allLayoutsGoal : _layouts.front()->goal(); }
    AbstractConstraintModel& constraint() const { return *_constraint; }
    const MileStones& scoreProgressRewardMileStones() const { return _mileStones; }

private:
    Layouts _layouts;
    std::unique_ptr<AbstractGoal> _allLayoutsGoal; // when there are several
    std::unique_ptr<AbstractConstraintModel> _constraint;
    MileStones _mileStones;
};
