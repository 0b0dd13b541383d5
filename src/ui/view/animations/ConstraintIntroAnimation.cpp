#include "view/animations/ConstraintIntroAnimation.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/components/EffectsLayer.h"
#include "view/components/factories/IconFactory.h"
#include "view/sound/SoundController.h"
#include "view/support/UIPositionsHelper.h"

namespace {

void flyToHud(Image& icon, const Callback<>& onDone) {
    constexpr double SECONDS = 0.8;
    constexpr double FADE_TIME = 0.1;
    const Point end = UIPositionsHelper::getPositionOfObject(UIPositionObjects::GAME_HUD_CONSTRAINT_ICON, {88, 92})
                          .value_or(Point{});
    const auto land = [&icon, onDone] {
        icon.removeFromParent();
        onDone();
    };
    tween(icon, {{X, end.x}, {Y, end.y}, {SCALE, 0.35}}, SECONDS,
        {.curve = "easeInExpo", .onDone = {icon.lifetime(), land}});
    tween(icon, {{ALPHA, 0}}, FADE_TIME, {.delay = SECONDS - FADE_TIME, .curve = "easeInQuad"});
}

} // namespace

void ConstraintIntroAnimation::play(LevelConstraintType type, Callback<> onDone) {
    const Stage& stage = single<Screen>().stage();
    const auto icon = create<Image>(IconFactory::getConstraintIconTexture(type, true));
    icon->setPivotX(icon->width() / 2);
    icon->setPivotY(icon->height() / 2);
    icon->setPosition(stage.width() / 2, stage.height() / 2);
    icon->setAlpha(0);
    icon->setScale(2);
    icon->setTouchable(false);
    EffectsLayer::getInstance()->addChild(icon);
    tween(*icon, {{ALPHA, 1}, {SCALE, 1}}, 0.25,
        {.onDone = {icon->lifetime(), [icon = icon.get(), onDone = std::move(onDone)] { flyToHud(*icon, onDone); }}});
    SoundController::playSound(Assets::game().sounds.startGameConstraintFlyingToHud);
}
