/*
 * Keeps whether an image is uncovered, announcing real changes only, and tests whether a tile
 * covers part of it.
 */
#include "model/game/level/goals/UncoverImageModel.h"

#include "model/game/level/tile/TileModel.h"
#include "model/game/level/tile/TileViewConfig.h"

void UncoverImageModel::setUncovered(bool uncovered) {
    if (_uncovered != uncovered) {
        _uncovered = uncovered;
        changedDelegate.call();
    }
}

// Edges that only touch don't overlap: a tile at x 0 ends at 4, so an image starting at 4 isn't
// under it.
bool UncoverImageModel::isUnder(const TileModel& tile) const {
    return tile.layer() >= layer && tile.posx() < startX + width && tile.posy() < startY + height &&
           startX < tile.posx() + TileViewConfig::TILE_WIDTH_IN_UNITS &&
           startY < tile.posy() + TileViewConfig::TILE_HEIGHT_IN_UNITS;
}
