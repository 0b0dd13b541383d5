/*
 * Replaces tile views on the board with burst animations, one after the other or all at once. Both
 * ways lead through burst(), which needs the tile's parent to place the score and to hold the
 * pieces. The pieces come from createBurst(), which only builds and places them: adding them to a
 * container and playing them is left to its caller.
 */
#include "view/animations/tiles/TileSolveAnimation.h"

#include "assets/Assets.h"
#include "display/FrameClock.h"
#include "model/game/layout/TileModel.h"
#include "runtime/Single.h"
#include "view/animations/GameAnimation.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/animations/tiles/TileSolveScoreAnimation.h"
#include "view/components/EffectsLayer.h"
#include "view/game/TileView.h"

namespace {

using TileBurst = GameAnimation<SkeletonAnimationWrapper>;

void burst(TileView& tile, bool flawless, int score) {
    constexpr auto GOLD_TILE_STAYS = 200ms;
    // A delayed burst may find its tile already off the board, and then there is nothing to add
    // the pieces to.
    if (!tile.parent()) {
        return;
    }
    if (score > 0) {
        constexpr double SCALE = 1.5;
        // The score goes into another container than the tile's, so its place is handed over as a
        // global point.
        const Point middle = tile.parent()->localToGlobal(tile.getViewCenterPosition());
        TileSolveScoreAnimation::play(*EffectsLayer::getInstance(), score, middle, SCALE);
    }
    const auto pieces = TileSolveAnimation::createBurst(tile, flawless);
    // The pieces have to join the parent before the tile leaves it, since the tile leads to that
    // parent.
    tile.parent()->addChild(pieces);
    pieces->play();
    // A goal tile stays on the board for the first 200 ms of its burst. The timer is tied to the
    // tile's lifetime because the lambda holds a bare reference.
    if (tile.tileModel().goal()) {
        single<FrameClock>().timers().once(GOLD_TILE_STAYS, tile.lifetime(), [&tile] { tile.removeFromParent(); });
    } else {
        tile.removeFromParent();
    }
}

} // namespace

void TileSolveAnimation::start(const std::vector<std::shared_ptr<TileView>>& tiles, bool flawless, int score) {
    constexpr auto BETWEEN_TILES = 50ms;
    auto delay = 0ms;
    for (const auto& tile : tiles) {
        // Only the first tile can carry the score, and only if it is no goal tile. The others get
        // 0, which burst() takes as no score.
        const int tileScore = tile == tiles.front() && !tile->tileModel().goal() ? score : 0;
        // Later tiles stay visible until their turn and must not react to touches meanwhile.
        tile->setTouchable(false);
        if (delay == 0ms) {
            burst(*tile, flawless, tileScore);
        } else {
            single<FrameClock>().timers().once(delay, tile->lifetime(),
                [tile = tile.get(), flawless, tileScore] { burst(*tile, flawless, tileScore); });
        }
        // Three tiles burst at 0, 50 and 100 ms, the first of them without a timer.
        delay += BETWEEN_TILES;
    }
}

void TileSolveAnimation::startTogether(const std::vector<std::shared_ptr<TileView>>& tiles) {
    for (const auto& tile : tiles) {
        burst(*tile, false, 0);
    }
}

std::shared_ptr<SkeletonAnimationWrapper> TileSolveAnimation::createBurst(const TileView& tile, bool flawless) {
    const auto& animations = Assets::game().animations;
    const Point place = tile.getViewPosition(); // the view may still be popping
    std::shared_ptr<SkeletonAnimationWrapper> pieces;
    if (tile.tileModel().goal()) {
        constexpr double GOLD_SHIFT = 5;
        pieces = create<TileBurst>(animations.specialTileAnimations.specialTile_Goal(), 2.6);
        pieces->setPosition(place.x - GOLD_SHIFT, place.y);
    } else {
        const auto& match = animations.tileMatchAnimations;
        pieces = create<TileBurst>(flawless ? match.tileMatchFlawless() : match.tileMatch(), 2.8);
        pieces->setPosition(place.x, place.y);
    }
    pieces->removeFromParentAfterComplete();
    return pieces;
}
