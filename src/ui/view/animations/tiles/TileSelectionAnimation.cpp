/*
 * Makes a tile's view jump to a smaller size and spring back to its rest position and full scale.
 */
#include "view/animations/tiles/TileSelectionAnimation.h"

#include "model/game/layout/TileViewConfig.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/game/TileView.h"

void TileSelectionAnimation::start() {
    constexpr double FIRST_SCALE = 0.8;
    removeTweens(_view);
    const Point rest = _view.getViewPosition();
    // Scaling works from the top left corner, so at 0.8 the view moves in by a tenth of the tile's
    // width and height to keep its middle still.
    _view.setPosition(rest.x + TileViewConfig::TILE_WIDTH * (1 - FIRST_SCALE) / 2,
        rest.y + TileViewConfig::TILE_HEIGHT * (1 - FIRST_SCALE) / 2);
    _view.setScale(FIRST_SCALE);
    tween(_view, {{X, rest.x}, {Y, rest.y}, {SCALE, 1}}, 0.5, {.curve = "easeOutElastic"});
}

void TileSelectionAnimation::remove() {
    removeTweens(_view);
    const Point rest = _view.getViewPosition();
    _view.setPosition(rest.x, rest.y);
    _view.setScale(1);
}
