/*
 * Slides the tiles of a board in, layer by layer, changing the side at each layer. start() sorts
 * by layer and column, turns the order round for a layer that comes from the right, and gives each
 * tile to slideIn() with a delay that never shrinks along the way. So the last tile in order is
 * among the last to arrive, and its end stands for the end of the whole intro.
 */
#include "view/animations/LayoutIntroSwapFromLeftToRightAnimation.h"

#include "display/FrameClock.h"
#include "model/game/layout/TileModel.h"
#include "runtime/Single.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/game/TileView.h"

#include <algorithm>
#include <tuple>

namespace {

int layerOf(const std::shared_ptr<TileView>& tile) { return tile->tileModel().layer(); }

// Hides and shifts the tile at once, not after the delay, so that a tile waiting its turn is not
// seen at rest.
void slideIn(TileView& tile, bool fromLeft, double delay, const Callback<>& onDone) {
    constexpr double SECONDS = 0.5;
    constexpr double WAY = 50;
    const Point rest = tile.getViewPosition();
    tile.setAlpha(0);
    tile.setX(rest.x + (fromLeft ? -WAY : WAY));
    tween(tile, {{X, rest.x}, {ALPHA, 1}}, SECONDS, {.delay = delay, .curve = "easeOut", .onDone = onDone});
}

} // namespace

void LayoutIntroSwapFromLeftToRightAnimation::start(std::vector<std::shared_ptr<TileView>> tiles, Callback<> onDone) {
    constexpr double COLUMN_DELAY = 0.025;
    static constexpr auto PAUSE_AT_THE_END = 100ms;
    if (tiles.empty()) {
        onDone();
        return;
    }
    std::ranges::sort(tiles, {}, [](const auto& view) {
        const TileModel& tile = view->tileModel();
        return std::tuple(tile.layer(), tile.posx(), tile.posy());
    });
    double delay = 0;
    bool fromLeft = true;
    const TileModel* previous = nullptr;
    for (auto next = tiles.begin(); next != tiles.end(); fromLeft = !fromLeft) {
        // Relies on the sort above, which makes each layer one unbroken run.
        const auto layerEnd = std::ranges::upper_bound(next, tiles.end(), layerOf(*next), {}, layerOf);
        if (!fromLeft) {
            std::reverse(next, layerEnd);
        }
        for (; next != layerEnd; ++next) {
            TileView& view = **next;
            const TileModel& tile = view.tileModel();
            // Tiles of one column share a delay: columns 0, 0 and 2 from the left start at 0, 0
            // and 0.025 seconds.
            if (previous && (fromLeft ? previous->layer() < tile.layer() || previous->posx() < tile.posx()
                                      : previous->posx() > tile.posx())) {
                delay += COLUMN_DELAY;
            }
            previous = &tile;
            const auto pause = [&view, onDone] {
                single<FrameClock>().timers().once(PAUSE_AT_THE_END, view.lifetime(), [onDone] { onDone(); });
            };
            const bool last = next + 1 == tiles.end();
            slideIn(view, fromLeft, delay, last ? Callback<>(view.lifetime(), pause) : Callback<>());
        }
    }
}
