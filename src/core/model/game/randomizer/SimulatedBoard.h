#pragma once

#include "model/game/layout/LayoutModel.h"

// A layout as the dealer clears it in its head: the tiles keep their places and connections, and only here they
// leave the board. Nobody who watches the real tiles notices anything.
class SimulatedBoard {
public:
    explicit SimulatedBoard(const LayoutModel& layout);

    void solve(const TilePairVO& pair);

    // Takes the matching pairs of free fixed tiles, again and again while others become free.
    void solveFixedTiles();

    // Those that are not fixed and still on the board, and the free ones among them.
    bool canDeal(const TileModel* tile) const;
    Tiles remainingTiles() const;
    const Tiles& freeTiles() const { return _freeTiles; }

private:
    struct State {
        bool solved;
        bool free; // a tile that has become free stays so
    };

    Tiles& freeTilesLike(const TileModel* tile) { return tile->fixed() ? _freeFixedTiles : _freeTiles; }

    const LayoutModel& _layout;
    std::vector<State> _states; // in the order of the tiles
    Tiles _freeTiles;
    Tiles _freeFixedTiles;
};
