/*
 * Listens to the layout's pairs and announces progress for them, unless a subclass overrides the
 * handler to choose which ones matter.
 */
#include "model/game/goals/AbstractGoalWithLayout.h"

AbstractGoalWithLayout::AbstractGoalWithLayout(LayoutModel& layout) : _layout(layout) {
    layout.tilePairSolvedDelegate.addFunction<&AbstractGoalWithLayout::layout_tilePairSolvedHandler>(this);
}

int AbstractGoalWithLayout::solvedTilesCount() const { return static_cast<int>(_layout.getSolvedTiles().size()); }

void AbstractGoalWithLayout::layout_tilePairSolvedHandler(const TilePairVO&) { announceProgress(); }
