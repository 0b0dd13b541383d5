/*
 * Marks the given tiles as goal tiles, clears their faces and counts how many of them are solved.
 */
#include "model/game/goals/GoalTilesGoal.h"

GoalTilesGoal::GoalTilesGoal(LayoutModel& layout, Tiles goalTiles)
    : AbstractGoalWithLayout(layout), _goalTiles(std::move(goalTiles)) {
    for (TileModel* tile : _goalTiles) {
        tile->setTileBehavior(TileBehavior::GOAL);
        tile->setTilePattern("");
    }
}

int GoalTilesGoal::progress() const {
    return static_cast<int>(std::ranges::count_if(_goalTiles, [](const TileModel* tile) { return tile->solved(); }));
}

void GoalTilesGoal::layout_tilePairSolvedHandler(const TilePairVO& pair) {
    // A pair without goal tiles leaves progress() as it was, so nothing is announced.
    if (pair.tile1->goal() && pair.tile2->goal()) {
        announceProgress();
    }
}
