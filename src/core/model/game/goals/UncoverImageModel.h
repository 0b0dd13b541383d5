#pragma once

#include "util/delegate/Delegate.h"

class TileModel;

// A picture under the tiles, in grid units.
class UncoverImageModel {
public:
    UncoverImageModel(int startX, int startY, int width, int height, int layer)
        : startX(startX), startY(startY), width(width), height(height), layer(layer) {}

    const int startX;
    const int startY;
    const int width;
    const int height;
    const int layer;

    Delegate<> changedDelegate;

    bool uncovered() const { return _uncovered; }
    void setUncovered(bool uncovered);

    // Whether the tile hides a part of it while it is on the board.
    bool isUnder(const TileModel& tile) const;

private:
    bool _uncovered = false;
};
