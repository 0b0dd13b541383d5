/*
 * Sums up a finished game in one record: the end model gives the outcome, the used part of the
 * limit and the score, and a walk over the goal, which may hold sub-goals, adds tiles and animals.
 */
#include "model/track/GameStatistics.h"

#include "model/game/GameEndModel.h"
#include "model/game/constraints/AbstractConstraintModel.h"
#include "model/game/goals/AbstractGoalWithLayout.h"
#include "model/game/goals/SolveAllLayoutsGoal.h"
#include "model/game/goals/UncoverImagesGoal.h"
#include "model/scores/GameScoreModel.h"
#include "runtime/Numbers.h"

namespace {

void addGoal(GameStatistics& statistics, const AbstractGoal& goal) {
    if (const auto* level = dynamic_cast<const SolveAllLayoutsGoal*>(&goal)) {
        for (const AbstractGoal* layout : level->getSubGoals()) {
            addGoal(statistics, *layout);
        }
        return;
    }
    if (const auto* layout = dynamic_cast<const AbstractGoalWithLayout*>(&goal)) {
        // Each layout is halved by itself, so an odd tile is dropped there: 7 solved tiles give 3
        // pairs. The goal type is still looked at afterwards, so one goal can add to two sums.
        statistics.matchedTiles += layout->solvedTilesCount() / 2;
    }
    if (goal.goalType() == LevelGoalType::MATCH_GOAL_TILES) {
        statistics.matchedGoldenTiles += goal.progress() / 2;
    } else if (goal.goalType() == LevelGoalType::UNCOVER_IMAGES) {
        statistics.freeAnimals += goal.progress();
    }
}

} // namespace

GameStatistics readGameStatistics(const GameEndModel& end, const LevelId& level) {
    // The record keeps only a pointer to `level`, so the caller's LevelId must outlive it.
    GameStatistics statistics{&level, end.endType() == GameEndModel::GAME_WIN,
        end.constraint().initialValue() - end.constraint().value(), toInt32(end.score().scorePoints())};
    addGoal(statistics, end.goal());
    return statistics;
}
