#pragma once

#include "model/game/layout/TileModel.h"

#include <algorithm>

// The tiles around one tile that matter for what can be taken.
struct TileConnections {
    Tiles tilesBlockedByThisTile; // whether they are free depends on this tile
    Tiles tilesCoveringThisTile;
    Tiles tilesBlockingFromLeft;
    Tiles tilesBlockingFromRight;

    // A tile is free when nothing lies on it and its left or its right side is open. `solved` tells which tiles
    // are off the board: the real one, or the one in the dealer's head.
    template <class Solved>
    bool leaveTileFree(const Solved& solved) const {
        const auto gone = [&](const Tiles& tiles) { return std::ranges::all_of(tiles, solved); };
        return gone(tilesCoveringThisTile) && (gone(tilesBlockingFromLeft) || gone(tilesBlockingFromRight));
    }
};
