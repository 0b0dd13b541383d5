/*
 * Declares a goal whose list of tiles is fixed when it is built, so value() stays the same while
 * progress() follows the solved state of those tiles.
 */
#pragma once

#include "model/game/goals/AbstractGoalWithLayout.h"

// Take the given tiles, which become gold ones.
class GoalTilesGoal : public AbstractGoalWithLayout {
public:
    GoalTilesGoal(LayoutModel& layout, Tiles goalTiles);

    LevelGoalType goalType() const override { return LevelGoalType::MATCH_GOAL_TILES; }
    int progress() const override;
    int value() const override { return static_cast<int>(_goalTiles.size()); }

protected:
    void layout_tilePairSolvedHandler(const TilePairVO& pair) override;

private:
    Tiles _goalTiles;
};
