/*
 * Shows one step of a row as a background with an icon on top, and swaps their textures as the
 * state changes. The icon jumps with each real change, while setting the same state again does
 * nothing.
 */
#include "view/game/hud/LayoutMarker.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "view/animations/ScaleJumpEffect.h"

LayoutMarker::LayoutMarker(bool last) : _last(last) {
    const auto& hud = Assets::game().textures.hud;
    _background = create<Image>(last ? hud.game_hud_phase_bg : hud.game_hud_phase_bg_line);
    _icon = create<Image>(hud.game_hud_phase_bg);
    // The size is the icon's, so a background with a line doesn't count towards it.
    setWidth(_icon->width());
    setHeight(_icon->height());
    _icon->setPivotX(width() / 2);
    _icon->setPivotY(height() / 2);
    _icon->setPosition(width() / 2, height() / 2);
    addChild(_background);
    addChild(_icon);
}

void LayoutMarker::setState(State state) {
    if (std::exchange(_state, state) == state) {
        return;
    }
    const auto& hud = Assets::game().textures.hud;
    // The last marker's background has no line to recolour.
    if (state == State::DONE && !_last) {
        _background->setTexture(hud.game_hud_phase_bg_done);
    }
    _icon->setTexture(state == State::DONE ? hud.game_hud_phase_done : hud.game_hud_phase_active);
    ScaleJumpEffect::play(*_icon, {.scale = 2, .seconds = 0.3});
}
