/*
 * Gathers tiles in a row across the middle of the board and lets them burst one after the other.
 * start() moves them into this container and tweens each to its place, and the arrival of the last
 * one calls burstTiles(). There each tile is replaced by a burst, and the end of the last burst
 * takes the container off the field. The list keeps the tiles alive until then.
 */
#include "view/animations/tiles/SolveSameTypeBoosterFireworksAnimation.h"

#include "assets/Assets.h"
#include "display/FrameClock.h"
#include "model/game/layout/TileViewConfig.h"
#include "runtime/Single.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/game/GameField.h"
#include "view/game/TileView.h"

#include <algorithm>

SolveSameTypeBoosterFireworksAnimation::SolveSameTypeBoosterFireworksAnimation(
    std::vector<std::shared_ptr<TileView>> tiles, GameField& field)
    : _tiles(std::move(tiles)), _field(field) {}

void SolveSameTypeBoosterFireworksAnimation::start() {
    constexpr double BETWEEN_TILES = 0.01;
    if (_tiles.empty()) {
        dispose();
        return;
    }
    _field.addAnimationContainer(std::static_pointer_cast<Container>(shared_from_this()));
    const Rectangle& board = _field.getLevelPixelBounds();
    const double count = static_cast<double>(_tiles.size());
    // The row is as wide as its tiles side by side, but no wider than the field.
    const double rowWidth = std::min(count * TileViewConfig::TILE_WIDTH, _field.width() / scale());
    // Four tiles with room enough lie one tile width apart; with room for 2.5 widths they overlap,
    // at steps of half a width. The lower limit of 1 avoids a division by zero for a single tile,
    // whose step is 0.
    const double step = (rowWidth - TileViewConfig::TILE_WIDTH) / std::max(1.0, count - 1);
    double x = board.x + (board.width - rowWidth) / 2;
    const double y = board.y + board.height / 2 - TileViewConfig::TILE_HEIGHT / 2.0;
    double delay = 0;
    for (const auto& tile : _tiles) {
        addChild(tile);
        removeTweens(*tile);
        // Each flight takes equally long, so the one that starts last also ends last: with four
        // tiles, after 0.03 + 0.25 seconds.
        const bool last = tile == _tiles.back();
        tween(*tile, {{X, x}, {Y, y}}, 0.25,
            {.delay = delay,
                .curve = "easeOut",
                .onDone =
                    last ? Callback<>::to<&SolveSameTypeBoosterFireworksAnimation::burstTiles>(this) : Callback<>()});
        x += step;
        delay += BETWEEN_TILES;
    }
}

void SolveSameTypeBoosterFireworksAnimation::burstTiles() {
    static constexpr double BURST_SCALE = 2.6;
    static constexpr double BURST_SHIFT = 5;
    auto delay = 0ms;
    for (const auto& tile : _tiles) {
        const bool last = tile == _tiles.back();
        // Tied to the tile's lifetime, since the timer holds a bare pointer to it.
        single<FrameClock>().timers().once(delay, tile->lifetime(), [this, tile = tile.get(), last] {
            const auto burst = create<SkeletonAnimationWrapper>(
                Assets::game().animations.specialTileAnimations.specialTile_MagicWand(), BURST_SCALE);
            // Must read the position of the tile while it is still in this container.
            burst->setPosition(tile->x() - BURST_SHIFT, tile->y());
            burst->removeFromParentAfterComplete();
            addChild(burst);
            // The bursts share one animation, so the one started last is taken as the end of them
            // all.
            burst->play(1, last ? Callback<>(lifetime(), [this] { removeFromParent(); }) : Callback<>());
            tile->removeFromParent();
        });
        delay += 5ms;
    }
}
