/*
 * Moves each tile in two spirals, first into the middle and then out to its place, 0.75 seconds
 * together. start() launches the first leg of every tile, whose end calls spread() for the second.
 * A counter set to the number of tiles falls with each arrival, and the last one calls back.
 */
#include "view/animations/shuffle/ComplexSpiralShuffleAnimation.h"

#include "assets/Assets.h"
#include "runtime/Random.h"
#include "tween/Tween.h"
#include "view/animations/shuffle/SpiralAnimation.h"
#include "view/game/TileView.h"
#include "view/sound/SoundController.h"

namespace {

constexpr double LEG_TIME = 0.375;

} // namespace

ComplexSpiralShuffleAnimation::ComplexSpiralShuffleAnimation(
    std::vector<std::shared_ptr<TileView>> tiles, Point middle, Callback<> onDone)
    : _tiles(std::move(tiles)), _middle(middle), _onDone(std::move(onDone)), _tilesOnTheirWay(_tiles.size()) {}

void ComplexSpiralShuffleAnimation::start() {
    SoundController::playSound(Assets::game().sounds.reshuffle_01);
    // With no tiles there is no arrival to bring the counter to zero.
    if (_tiles.empty()) {
        _onDone();
    }
    for (const auto& tile : _tiles) {
        removeTweens(*tile);
        tile->setScale(1); // it may have been selected a moment ago
        const bool clockwise = single<IRandom>().next() > 0.5;
        const auto spiral = create<SpiralAnimation>(tile, _middle, clockwise);
        spiral->start(LEG_TIME, "easeOut", {lifetime(), [this, tile, clockwise] { spread(tile, clockwise); }});
        _spirals.push_back(spiral);
    }
}

void ComplexSpiralShuffleAnimation::spread(const std::shared_ptr<TileView>& tile, bool clockwise) {
    // The new spiral measures its way from where the tile is now, the middle, so it can't be
    // created before the first leg has ended.
    const auto spiral = create<SpiralAnimation>(tile, tile->getViewPosition(), clockwise);
    spiral->start(LEG_TIME, "easeIn", Callback<>::to<&ComplexSpiralShuffleAnimation::tileArrivedHandler>(this));
    _spirals.push_back(spiral);
}

void ComplexSpiralShuffleAnimation::tileArrivedHandler() {
    if (--_tilesOnTheirWay == 0) {
        _onDone();
    }
}
