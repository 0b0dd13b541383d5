#pragma once

#include "display/Point.h"
#include "runtime/Callback.h"
#include "runtime/Disposable.h"

#include <vector>

class SpiralAnimation;
class TileView;

// All tiles whirl into the middle of the board, and from there to where their models stand now.
class ComplexSpiralShuffleAnimation : public Disposable {
public:
    ComplexSpiralShuffleAnimation(std::vector<std::shared_ptr<TileView>> tiles, Point middle, Callback<> onDone);

    void start();

private:
    void spread(const std::shared_ptr<TileView>& tile, bool clockwise);
    void tileArrivedHandler();

    std::vector<std::shared_ptr<TileView>> _tiles;
    Point _middle;
    Callback<> _onDone;
    std::vector<std::shared_ptr<SpiralAnimation>> _spirals;
    std::size_t _tilesOnTheirWay;
};
