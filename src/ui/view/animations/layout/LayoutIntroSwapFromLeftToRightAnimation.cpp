/*
 * Brings the tiles of a board in from alternating sides, one layer after another. A first pass
 * sorts them and reverses every second layer, so that the list runs in the order of appearance. A
 * second pass walks that list, finds the side again from the changes of layer, and starts a tween
 * for each tile with a growing delay. The tile at the back of the list has the longest delay and
 * reports the end.
 */
#include "view/animations/layout/LayoutIntroSwapFromLeftToRightAnimation.h"

#include "display/FrameClock.h"
#include "model/game/level/tile/TileModel.h"
#include "runtime/Single.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/game/gamefield/tiles/TileView.h"

#include <algorithm>
#include <tuple>

namespace {

constexpr double SLIDE_TIME = 0.5;
constexpr double SLIDE_WAY = 50;
constexpr double TILE_DELAY = 0.025; // from one column to the next
constexpr auto AFTER_ANIMATION_DELAY = 100ms;

} // namespace

void LayoutIntroSwapFromLeftToRightAnimation::start(
    std::vector<std::shared_ptr<TileView>> tiles, Callback<> onDone) {
    if (tiles.empty()) {
        onDone();
        return;
    }
    std::ranges::sort(tiles, {}, [](const auto& view) {
        const TileModel& tile = view->tileModel();
        return std::tuple(tile.layer(), tile.posx(), tile.posy());
    });
    // Finds the first tile of a higher layer, which is the end of this one only because the list
    // is sorted.
    const auto layerEnd = [&tiles](auto begin) {
        return std::find_if(
            begin, tiles.end(), [&](const auto& tile) { return tile->tileModel().layer() > (*begin)->tileModel().layer(); });
    };
    bool fromLeft = true;
    for (auto begin = tiles.begin(); begin != tiles.end(); fromLeft = !fromLeft) {
        const auto end = layerEnd(begin);
        if (!fromLeft) {
            std::reverse(begin, end);
        }
        begin = end;
    }

    double delay = 0;
    // Both passes must begin from the left, or the sides would not match the reversed layers.
    fromLeft = true;
    const TileModel* previous = nullptr;
    for (const auto& view : tiles) {
        const TileModel& tile = view->tileModel();
        if (previous) {
            const bool newLayer = previous->layer() != tile.layer();
            // Flips the side when the layer changes and keeps it otherwise.
            fromLeft = fromLeft != newLayer;
            const bool nextColumn = fromLeft ? newLayer || previous->posx() < tile.posx() : previous->posx() > tile.posx();
            // Four columns on a single layer wait 0, 0.025, 0.05 and 0.075 seconds; the last
            // arrives at 0.575, and the callback follows at 0.675.
            delay += nextColumn ? TILE_DELAY : 0;
        }
        previous = &tile;
        const Point rest = view->getViewPosition();
        // Done before the delay, so that waiting tiles stay unseen.
        view->setAlpha(0);
        view->setX(rest.x + (fromLeft ? -SLIDE_WAY : SLIDE_WAY));
        const auto finish = [onDone] { single<FrameClock>().timers().once(AFTER_ANIMATION_DELAY, onDone); };
        tween(*view, {{X, rest.x}, {ALPHA, 1}}, SLIDE_TIME,
            {.delay = delay,
                .curve = "easeOut",
                .onDone = view == tiles.back() ? Callback<>(view->lifetime(), finish) : Callback<>(),
                .free = true});
    }
}
