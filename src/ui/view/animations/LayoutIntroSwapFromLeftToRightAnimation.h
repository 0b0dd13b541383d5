#pragma once

#include "runtime/Callback.h"

#include <vector>

class TileView;

// Tiles slide onto the board, layer by layer, from the left and from the right in turn.
class LayoutIntroSwapFromLeftToRightAnimation {
public:
    // The callback comes shortly after the last tile has arrived.
    static void start(std::vector<std::shared_ptr<TileView>> tiles, Callback<> onDone);
};
