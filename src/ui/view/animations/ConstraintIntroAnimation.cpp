/*
 * Shows the limit's icon in the middle of the screen, flies it to the HUD and then calls back. The
 * flight tweens only the share of the way that is left, and draw() works out the position from it.
 * So a change of the screen's size on the way bends the path instead of breaking it.
 */
#include "view/animations/ConstraintIntroAnimation.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/components/EffectsLayer.h"
#include "view/components/factories/IconFactory.h"
#include "view/sound/SoundController.h"
#include "view/support/UIPositionsHelper.h"

#include <cmath>

void ConstraintIntroAnimation::play(LevelConstraintType type, Callback<> onDone) {
    EffectsLayer::getInstance()->addCover(create<ConstraintIntroAnimation>(type, std::move(onDone)));
    SoundController::playSound(Assets::game().sounds.startGameConstraintFlyingToHud);
}

ConstraintIntroAnimation::ConstraintIntroAnimation(LevelConstraintType type, Callback<> onDone)
    : _icon(create<Image>(IconFactory::getConstraintIconTexture(type, true))), _onDone(std::move(onDone)) {
    setTouchable(false);
    _icon->setPivotX(_icon->width() / 2);
    _icon->setPivotY(_icon->height() / 2);
    _icon->setAlpha(0);
    _icon->setScale(2);
    addChild(_icon);
    tween(*_icon, {{ALPHA, 1}, {SCALE, 1}}, 0.25,
        {.onDone = Callback<>::to<&ConstraintIntroAnimation::flyToHud>(this)});
}

void ConstraintIntroAnimation::draw() {
    UIElement::draw();
    const Point end = UIPositionsHelper::getPositionOfObject(UIPositionObjects::GAME_HUD_CONSTRAINT_ICON, {88, 92})
                          .value_or(Point{});
    // With the HUD's icon at x = 100, a width of 800 and a quarter of the way left, x is 100 +
    // 0.25 * 300 = 175.
    _icon->setPosition(std::lerp(end.x, width() / 2, _wayLeft), std::lerp(end.y, height() / 2, _wayLeft));
}

void ConstraintIntroAnimation::setWayLeft(double wayLeft) {
    _wayLeft = wayLeft;
    draw();
}

void ConstraintIntroAnimation::flyToHud() {
    constexpr double SECONDS = 0.8;
    constexpr double FADE_TIME = 0.1;
    constexpr auto WAY_LEFT =
        tweenProperty<&ConstraintIntroAnimation::wayLeft, &ConstraintIntroAnimation::setWayLeft>;
    tween(*this, {{WAY_LEFT, 0}}, SECONDS,
        {.curve = "easeInExpo", .onDone = Callback<>::to<&ConstraintIntroAnimation::land>(this)});
    tween(*_icon, {{SCALE, 0.35}}, SECONDS, {.curve = "easeInExpo"});
    // Starts at 0.7 seconds, so that the icon is gone just as it lands at 0.8.
    tween(*_icon, {{ALPHA, 0}}, FADE_TIME, {.delay = SECONDS - FADE_TIME, .curve = "easeInQuad"});
}

void ConstraintIntroAnimation::land() {
    removeFromParent();
    _onDone();
}
