/*
 * Plays the bonus for tiles left on a board with copies of them, laid over the field in a
 * container of its own. play() makes the copies, fades them in, hides the real tiles and sets
 * timers for each copy: turnToGold() first, and burst() half a second later. After the last burst
 * it leaves time for the points to rise, then calls back and removes itself. The timers are tied
 * to its lifetime, so they end with it.
 */
#include "view/animations/tiles/BonusTilesAnimation.h"

#include "assets/Assets.h"
#include "display/FrameClock.h"
#include "display/Image.h"
#include "model/game/layout/TileModel.h"
#include "model/game/layout/TileViewConfig.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "util/randomizers/shuffle.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/animations/tiles/TileSolveScoreAnimation.h"
#include "view/game/GameField.h"
#include "view/game/TileView.h"
#include "view/sound/SoundController.h"

#include <numbers>

namespace {

constexpr double FADE_TIME = 0.25;

} // namespace

void BonusTilesAnimation::play(GameField& field, Callback<> onDone) {
    constexpr auto BETWEEN_TILES = 30ms;
    constexpr auto GOLD_STAYS = 500ms;
    constexpr auto SCORE_RISES = 500ms;
    auto views = field.displayedTiles();
    // The copies are added in this order, so they overlap as the tiles do.
    std::ranges::sort(views, {}, &TileView::sortKey);
    for (const auto& view : views) {
        if (!view->tileModel().goal()) {
            const auto tile = create<Container>();
            tile->addChild(create<Image>(view->faceImage()->texture()));
            tile->setPosition(view->getViewPosition().x, view->getViewPosition().y);
            addChild(tile);
            _tiles.push_back(tile);
        }
    }
    field.addAnimationContainer(std::static_pointer_cast<Container>(shared_from_this()));
    if (_tiles.empty()) {
        removeFromParent();
        onDone();
        return;
    }
    // Changes the order of bursting but not that of the children, which were added before.
    shuffle(_tiles, single<IRandom>());

    setAlpha(0);
    tween(*this, {{ALPHA, 1}}, FADE_TIME);
    Timers& timers = single<FrameClock>().timers();
    const Timers::Delay golden = std::chrono::duration<double>(FADE_TIME);
    // The real tiles go when the fade is over and the copies cover them.
    timers.once(golden, lifetime(), [views] {
        for (const auto& view : views) {
            view->setVisible(false);
        }
        SoundController::playSound(Assets::game().sounds.bonusTilePlaced_01);
    });
    // Three tiles turn at 250, 280 and 310 ms and burst at 750, 780 and 810.
    Timers::Delay delay = golden;
    for (const auto& tile : _tiles) {
        timers.once(delay, lifetime(), [this, &tile = *tile] { turnToGold(tile); });
        timers.once(delay + GOLD_STAYS, lifetime(), [this, &tile = *tile] { burst(tile); });
        delay += BETWEEN_TILES;
    }
    timers.once(golden + GOLD_STAYS, lifetime(),
        [] { SoundController::playSound(Assets::game().sounds.bonusTileSolved_01); });
    // The loop has added one step too many, which is taken off again: for three tiles 340 - 30 +
    // 500 + 500 = 1310 ms.
    timers.once(delay - BETWEEN_TILES + GOLD_STAYS + SCORE_RISES, lifetime(), [this, onDone] {
        onDone();
        removeFromParent();
    });
}

void BonusTilesAnimation::turnToGold(Container& tile) {
    const auto gold = create<Image>(Assets::game().textures.tiles.goal_a1);
    gold->setAlpha(0);
    tile.addChild(gold);
    // The face is the first child, as the gold was added after it, and goes once it is covered.
    // The fade takes half of the time before the burst.
    tween(*gold, {{ALPHA, 1}}, FADE_TIME,
        {.curve = "easeInQuad",
            .onDone = {tile.lifetime(), [&tile] { tile.children().front()->removeFromParent(); }}});
}

void BonusTilesAnimation::burst(Container& tile) {
    constexpr auto TILE_STAYS = 50ms;
    const Point middle{tile.x() + TileViewConfig::TILE_WIDTH / 2.0, tile.y() + TileViewConfig::TILE_HEIGHT / 2.0};
    const auto sparkles = create<SkeletonAnimationWrapper>(Assets::common().animations.sparkles2.armature());
    sparkles->setPosition(middle.x, middle.y);
    sparkles->setRotation(single<IRandom>().next() * 2 * std::numbers::pi);
    sparkles->removeFromParentAfterComplete();
    // The index counts on every copy still being a child.
    addChildAt(sparkles, static_cast<int>(_tiles.size())); // above all tiles and below the points
    sparkles->play();
    TileSolveScoreAnimation::play(*this, _scorePerTile, middle, 1.25);
    SoundController::playSound(Assets::game().sounds.gameFinishBonusScoreIncrease);
    // Hidden and not removed, because removal would shift the index used for the next sparkles.
    single<FrameClock>().timers().once(TILE_STAYS, tile.lifetime(), [&tile] { tile.setVisible(false); });
    addScoreDelegate.call();
}
