/*
 * Plays a layout without touching its tiles, and keeps the free ones in two ready lists, fixed and
 * not fixed. The constructor fills the lists from the real state; after that solve keeps them up
 * to date, and solveFixedTiles and the dealer draw their pairs from them.
 */
#include "model/game/randomizer/SimulatedBoard.h"

SimulatedBoard::SimulatedBoard(const LayoutModel& layout) : _layout(layout) {
    for (TileModel* tile : layout.tiles()) {
        _states.push_back({tile->solved(), tile->solvable()});
        if (tile->solvable() && !tile->solved()) {
            freeTilesLike(tile).push_back(tile);
        }
    }
}

void SimulatedBoard::solve(const TilePairVO& pair) {
    // Both tiles leave the board before the blocked ones are checked, because a tile may wait for
    // both.
    for (TileModel* tile : {pair.tile1, pair.tile2}) {
        _states[tile->index()].solved = true;
        std::erase(freeTilesLike(tile), tile);
    }
    const auto solved = [this](const TileModel* tile) { return _states[tile->index()].solved; };
    for (const TileModel* tile : {pair.tile1, pair.tile2}) {
        for (TileModel* blocked : _layout.getTileConnections(*tile).tilesBlockedByThisTile) {
            State& state = _states[blocked->index()];
            // A tile blocked by both of the pair is met twice, and the free flag keeps it from
            // being listed twice. The solved flag keeps out one that was taken before it was free.
            if (!state.free && !state.solved && _layout.getTileConnections(*blocked).leaveTileFree(solved)) {
                state.free = true;
                freeTilesLike(blocked).push_back(blocked);
            }
        }
    }
}

void SimulatedBoard::solveFixedTiles() {
    while (true) {
        // The pairs are gathered first, as solve changes the list they come from. Each solved pair
        // leaves that list, so the loop comes to an end.
        const auto pairs = LayoutModel::matchingPairs(_freeFixedTiles);
        if (pairs.empty()) {
            break;
        }
        for (const TilePairVO& pair : pairs) {
            solve(pair);
        }
    }
}

bool SimulatedBoard::canDeal(const TileModel* tile) const {
    return tile && !tile->fixed() && !_states[tile->index()].solved;
}

Tiles SimulatedBoard::remainingTiles() const {
    Tiles tiles;
    std::ranges::copy_if(
        _layout.tiles(), std::back_inserter(tiles), [this](const TileModel* tile) { return canDeal(tile); });
    return tiles;
}
