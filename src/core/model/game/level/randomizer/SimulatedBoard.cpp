/*
 * Clears a layout in a private list of states, so that the tiles themselves stay as they are. The
 * constructor copies what is solved and solvable, solve updates the copy, and the selecting
 * methods filter the layout's tiles by it.
 */
#include "model/game/level/randomizer/SimulatedBoard.h"

SimulatedBoard::SimulatedBoard(const LayoutModel& layout) : _layout(layout) {
    _states.reserve(layout.tiles().size());
    for (const TileModel* tile : layout.tiles()) {
        _states.push_back({tile->solved(), tile->solvable()});
        _hasFixedTiles |= tile->fixed();
    }
}

void SimulatedBoard::solve(const TilePairVO& pair) {
    const auto solved = [this](const TileModel* tile) { return _states[tile->index()].solved; };
    // Both tiles are marked before any blocked tile is looked at, since one that both of them
    // block becomes free only when both are gone.
    _states[pair.tile1->index()].solved = true;
    _states[pair.tile2->index()].solved = true;
    for (const TileModel* tile : {pair.tile1, pair.tile2}) {
        for (const TileModel* blocked : _layout.getTileConnections(*tile).tilesBlockedByThisTile) {
            _states[blocked->index()].solvable = _layout.getTileConnections(*blocked).leaveTileFree(solved);
        }
    }
}

void SimulatedBoard::solveFixedTiles() {
    // Each round can free further fixed tiles, so the search starts again until no pair matches.
    // Without fixed tiles the loop is skipped.
    while (_hasFixedTiles) {
        const auto pairs =
            LayoutModel::matchingPairs(select([this](const TileModel* tile) { return tile->fixed() && free(tile); }));
        if (pairs.empty()) {
            break;
        }
        for (const TilePairVO& pair : pairs) {
            solve(pair);
        }
    }
}

// Accepts null and answers false, so a tile that was looked up in vain can be passed straight in.
bool SimulatedBoard::canDeal(const TileModel* tile) const {
    return tile && !tile->fixed() && !_states[tile->index()].solved;
}

Tiles SimulatedBoard::remainingTiles() const {
    return select([this](const TileModel* tile) { return canDeal(tile); });
}

Tiles SimulatedBoard::freeTiles() const {
    return select([this](const TileModel* tile) { return canDeal(tile) && free(tile); });
}

template <class Condition>
Tiles SimulatedBoard::select(const Condition& condition) const {
    Tiles selected;
    std::copy_if(_layout.tiles().begin(), _layout.tiles().end(), std::back_inserter(selected), condition);
    return selected;
}

// Solving may leave solvable set on a tile that is already gone, so both flags count.
bool SimulatedBoard::free(const TileModel* tile) const {
    const State& state = _states[tile->index()];
    return state.solvable && !state.solved;
}
