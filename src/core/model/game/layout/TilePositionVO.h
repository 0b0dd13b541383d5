#pragma once

#include <compare>

// A place on the board, in grid units: x to the right, y downwards, layer 0 at the bottom.
struct TilePositionVO {
    int posx = 0;
    int posy = 0;
    int layer = 0;

    auto operator<=>(const TilePositionVO&) const = default;
};
