#include "model/game/layout/TileConnectionsManager.h"

#include "model/game/layout/TileViewConfig.h"

#include <bit>
#include <cstdlib>

namespace {

constexpr int WIDTH = TileViewConfig::TILE_WIDTH_IN_UNITS;
constexpr int HEIGHT = TileViewConfig::TILE_HEIGHT_IN_UNITS;

// The tiles of all layers by the cell of tile size that their corner lies in. Whatever touches a tile is found in
// its own cell and the eight around it.
class TileGrid {
public:
    explicit TileGrid(const Tiles& tiles)
        : _tiles(tiles), _firstInSlot(std::bit_ceil(2 * tiles.size() + 1), NONE), _nextInSlot(tiles.size()) {
        for (int i = static_cast<int>(tiles.size()) - 1; i >= 0; --i) {
            int& first = _firstInSlot[slot(column(*tiles[i]), row(*tiles[i]))];
            _nextInSlot[i] = std::exchange(first, i);
        }
    }

    template <class Visit>
    void visitAround(const TileModel& tile, const Visit& visit) const {
        for (int y = row(tile) - 1; y <= row(tile) + 1; ++y) {
            for (int x = column(tile) - 1; x <= column(tile) + 1; ++x) {
                for (int i = _firstInSlot[slot(x, y)]; i != NONE; i = _nextInSlot[i]) {
                    if (column(*_tiles[i]) == x && row(*_tiles[i]) == y) { // cells may share a slot
                        visit(*_tiles[i]);
                    }
                }
            }
        }
    }

private:
    static constexpr int NONE = -1;

    static int column(const TileModel& tile) { return tile.posx() >> 2; }
    static int row(const TileModel& tile) { return tile.posy() >> 2; }
    static_assert(WIDTH == 1 << 2 && HEIGHT == 1 << 2);

    std::size_t slot(int column, int row) const {
        return (static_cast<unsigned>(column) + 31 * static_cast<unsigned>(row)) & (_firstInSlot.size() - 1);
    }

    const Tiles& _tiles;
    std::vector<int> _firstInSlot;
    std::vector<int> _nextInSlot;
};

// Layers are drawn with a shift, so a tile that lies deeper is held down only by one that is drawn well over it.
// The tables tell, by the number of layers between the two, how far right of and below the upper tile's corner
// the lower one's may lie.
bool covers(const TileModel& upper, const TileModel& lower) {
    constexpr int MAX_X[] = {3, 0, -1, -1, -2, -3, -3};
    constexpr int MAX_Y[] = {3, 0, 0, -1, -2, -2, -3};
    const int between = upper.layer() - lower.layer() - 1;
    const int x = lower.posx() - upper.posx();
    const int y = lower.posy() - upper.posy();
    return between >= 0 && between < static_cast<int>(std::size(MAX_X)) && x > -WIDTH && x <= MAX_X[between] &&
           y > -HEIGHT && y <= MAX_Y[between];
}

// Tiles hold their neighbours only where they touch exactly.
bool touchesLeftSide(const TileModel& tile, const TileModel& neighbour) {
    return neighbour.layer() == tile.layer() && neighbour.posx() == tile.posx() - WIDTH &&
           std::abs(neighbour.posy() - tile.posy()) < HEIGHT;
}

bool solved(const TileModel* tile) { return tile->solved(); }

} // namespace

void TileConnectionsManager::createConnections(const Tiles& tiles) {
    _connections.assign(tiles.size(), {});
    const TileGrid grid(tiles);
    for (TileModel* tile : tiles) {
        grid.visitAround(*tile, [&](TileModel& other) { connect(*tile, other); });
    }
}

void TileConnectionsManager::updateTilesState(const Tiles& tiles) const {
    for (TileModel* tile : tiles) {
        tile->setSolvable(getTileConnections(*tile).leaveTileFree(solved));
    }
}

void TileConnectionsManager::tileSolvedStateUpdated(const TileModel& tile) const {
    updateTilesState(getTileConnections(tile).tilesBlockedByThisTile);
}

void TileConnectionsManager::connect(TileModel& tile, TileModel& other) {
    TileConnections& connections = _connections[tile.index()];
    if (covers(tile, other)) {
        connections.tilesBlockedByThisTile.push_back(&other);
        _connections[other.index()].tilesCoveringThisTile.push_back(&tile);
    } else if (touchesLeftSide(tile, other)) {
        connections.tilesBlockingFromLeft.push_back(&other);
        connections.tilesBlockedByThisTile.push_back(&other);
    } else if (touchesLeftSide(other, tile)) {
        connections.tilesBlockingFromRight.push_back(&other);
        connections.tilesBlockedByThisTile.push_back(&other);
    }
}
