#include "model/game/PuzzleModel.h"

#include "model/game/goals/SolveAllLayoutsGoal.h"

PuzzleModel::PuzzleModel(Layouts layouts, std::unique_ptr<AbstractConstraintModel> constraint, MileStones mileStones)
    : _layouts(std::move(layouts)), _constraint(std::move(constraint)), _mileStones(std::move(mileStones)) {
    if (_layouts.size() > 1) {
        std::vector<AbstractGoal*> goals;
        for (const auto& layout : _layouts) {
            goals.push_back(&layout->goal());
        }
        _allLayoutsGoal = std::make_unique<SolveAllLayoutsGoal>(goals);
    }
}
