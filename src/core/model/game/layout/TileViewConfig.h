#pragma once

#include "display/Point.h"

// The geometry of tiles, on the grid of the puzzle files and in the picture. Every layer is drawn a little further
// left and up than the one below it.
struct TileViewConfig {
    static constexpr int TILE_WIDTH_IN_UNITS = 4;
    static constexpr int TILE_HEIGHT_IN_UNITS = 4;

    // in board pixels
    static constexpr int TILE_WIDTH = 118;
    static constexpr int TILE_HEIGHT = 144;
    static constexpr int TILE_UNIT_WIDTH = TILE_WIDTH / TILE_WIDTH_IN_UNITS;
    static constexpr int TILE_UNIT_HEIGHT = TILE_HEIGHT / TILE_HEIGHT_IN_UNITS;
    static constexpr int LAYER_X_OFFSET = -20;
    static constexpr int LAYER_Y_OFFSET = -20;

    // The top left corner of what begins at this place of the grid.
    static constexpr Point positionOnBoard(double x, double y, int layer) {
        return {x * TILE_UNIT_WIDTH + layer * LAYER_X_OFFSET, y * TILE_UNIT_HEIGHT + layer * LAYER_Y_OFFSET};
    }

    static constexpr double LAYER_X_UNIT_OFFSET = static_cast<double>(LAYER_X_OFFSET) / TILE_UNIT_WIDTH;
    static constexpr double LAYER_Y_UNIT_OFFSET = static_cast<double>(LAYER_Y_OFFSET) / TILE_UNIT_HEIGHT;
};
