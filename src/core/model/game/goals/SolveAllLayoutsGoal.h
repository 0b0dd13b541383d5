#pragma once

#include "model/game/goals/AbstractGoal.h"

#include <vector>

// Reach the goals of all layouts.
class SolveAllLayoutsGoal : public AbstractGoal {
public:
    explicit SolveAllLayoutsGoal(std::vector<AbstractGoal*> subGoals);

    LevelGoalType goalType() const override { return LevelGoalType::SOLVE_ALL_LAYOUTS; }
    int progress() const override;
    int value() const override { return static_cast<int>(_subGoals.size()); }

    const std::vector<AbstractGoal*>& getSubGoals() const { return _subGoals; } // in the order of the layouts

private:
    std::vector<AbstractGoal*> _subGoals;
};
