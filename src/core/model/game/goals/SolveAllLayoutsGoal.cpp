/*
 * Announces progress whenever a sub-goal reports completion. The complete ones are counted afresh,
 * so a sub-goal that reports twice still counts once.
 */
#include "model/game/goals/SolveAllLayoutsGoal.h"

SolveAllLayoutsGoal::SolveAllLayoutsGoal(std::vector<AbstractGoal*> subGoals) : _subGoals(std::move(subGoals)) {
    for (AbstractGoal* goal : _subGoals) {
        goal->completedDelegate.addFunction<&SolveAllLayoutsGoal::announceProgress>(this);
    }
}

int SolveAllLayoutsGoal::progress() const {
    return static_cast<int>(
        std::ranges::count_if(_subGoals, [](const AbstractGoal* goal) { return goal->isObjectiveComplete(); }));
}
