#pragma once

#include "model/game/layout/TileConnections.h"

// Knows which tiles of a layout hold which others back, and keeps their free flags up to date.
class TileConnectionsManager {
public:
    // For the tiles where they stand now.
    void createConnections(const Tiles& tiles);

    const TileConnections& getTileConnections(const TileModel& tile) const { return _connections[tile.index()]; }

    // After all tiles may have changed, and after one was taken off the board or put back.
    void updateTilesState(const Tiles& tiles) const;
    void tileSolvedStateUpdated(const TileModel& tile) const;

private:
    void connect(TileModel& tile, TileModel& other);

    std::vector<TileConnections> _connections; // in the order of the tiles
};
