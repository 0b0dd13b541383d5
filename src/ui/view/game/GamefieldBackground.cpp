/*
 * Fills the view with the area's background and stretches a vignette over it on each draw. It
 * takes no touches.
 */
#include "view/game/GamefieldBackground.h"

#include "assets/Assets.h"
#include "view/components/images/ImageSimple.h"

GamefieldBackground::GamefieldBackground()
    : ScaleToFillImage(Assets::area().textures.background),
      _vignette(create<ImageSimple>(Assets::game().textures.hud.game_hud_vignette_effect, true)) {
    setTouchable(false);
    addChild(_vignette);
}

void GamefieldBackground::draw() {
    ScaleToFillImage::draw();
    _vignette->setSize(width(), height());
}
