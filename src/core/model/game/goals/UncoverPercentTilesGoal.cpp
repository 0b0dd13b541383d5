/*
 * Gives the progress in percent of all tiles: with 36 of 144 solved, 108 are left, which is 75
 * percent, so it is 25.
 */
#include "model/game/goals/UncoverPercentTilesGoal.h"

#include "runtime/Numbers.h"

UncoverPercentTilesGoal::UncoverPercentTilesGoal(LayoutModel& layout, int percentTilesToSolve)
    : AbstractGoalWithLayout(layout), _percentTilesToSolve(percentTilesToSolve) {}

int UncoverPercentTilesGoal::progress() const {
    const double total = static_cast<double>(_layout.tiles().size());
    const double unsolved = total - solvedTilesCount();
    return toInt32(100 - unsolved / total * 100);
}
