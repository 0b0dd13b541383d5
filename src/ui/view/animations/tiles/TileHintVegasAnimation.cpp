/*
 * Places a looping glow where a tile rests and takes it away when that tile leaves the stage.
 */
#include "view/animations/tiles/TileHintVegasAnimation.h"

#include "assets/Assets.h"
#include "view/game/TileView.h"
#include "view/sound/SoundController.h"

namespace {

constexpr double SCALE_FACTOR = 2;

} // namespace

TileHintVegasAnimation::TileHintVegasAnimation(TileView& tile)
    : SkeletonAnimationWrapper(Assets::game().animations.tileMatchAnimations.tileHighlight(), SCALE_FACTOR),
      _sortKey(tile.sortKey()) {
    // The key starts as the tile's own; one layer more tells the glow from its tile, which stands
    // at the same place.
    ++_sortKey.layerPriority;
    const Point position = tile.getViewPosition();
    setPosition(position.x, position.y);
    tile.removedFromStageSignal().addFunction<&TileHintVegasAnimation::remove>(this);
}

void TileHintVegasAnimation::start() {
    play(0);
    SoundController::playSound(Assets::game().sounds.pairHighlighted_01);
}
