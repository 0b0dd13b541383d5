/*
 * Keeps whether a picture is uncovered, telling listeners only of real changes, and tests tiles
 * for overlap.
 */
#include "model/game/goals/UncoverImageModel.h"

#include "model/game/layout/TileModel.h"
#include "model/game/layout/TileViewConfig.h"

void UncoverImageModel::setUncovered(bool uncovered) {
    if (_uncovered != uncovered) {
        _uncovered = uncovered;
        changedDelegate.call();
    }
}

// Edges that merely touch do not count: for a picture from 4 to 8, a tile at 8 is clear of it and
// one at 7 is not.
bool UncoverImageModel::isUnder(const TileModel& tile) const {
    return tile.layer() >= layer && tile.posx() < startX + width && tile.posy() < startY + height &&
           startX < tile.posx() + TileViewConfig::TILE_WIDTH_IN_UNITS &&
           startY < tile.posy() + TileViewConfig::TILE_HEIGHT_IN_UNITS;
}
