#include "view/game/hud/GameHudAlarm.h"

#include "assets/Assets.h"
#include "display/FrameClock.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/components/images/ImageSimple.h"

namespace {

constexpr double SLIDE_TIME = 0.5;
constexpr double HIDDEN_Y = 1000; // the character's, below its corner

} // namespace

GameHudAlarm::GameHudAlarm(double characterSeconds)
    : _characterSeconds(characterSeconds),
      _vignette(create<ImageSimple>(Assets::game().textures.hud.game_hud_vignette_red, true)),
      _character(create<SkeletonAnimationWrapper>(Assets::common().animations.character.getArmatureByName("worry"))) {
    setTouchable(false);
    _vignette->setVisible(false);
    addChild(_vignette);
    _character->enableContinuesMode();
    _corner->addChild(_character);
    addChild(_corner);
}

void GameHudAlarm::start() {
    constexpr double FLASH_TIME = 0.45;
    if (_active) {
        return;
    }
    _active = true;
    _vignette->setVisible(true);
    _vignette->setAlpha(1);
    tween(*_vignette, {{ALPHA, 0}}, FLASH_TIME, {.delay = FLASH_TIME, .curve = "linear"});
    if (!_character->visible()) {
        showCharacter();
    }
}

void GameHudAlarm::stop() {
    if (!_active) {
        return;
    }
    _active = false;
    _vignette->setVisible(false);
    hideCharacter();
}

void GameHudAlarm::draw() {
    constexpr double PORTRAIT_SCALE = 0.56; // where the full size covers a booster
    UIElement::draw();
    _vignette->setSize(width(), height());
    const bool portrait = width() <= height();
    _corner->setScale(portrait ? PORTRAIT_SCALE : 1);
    _corner->setPosition(width() - (portrait ? 146 : 262), height() + (portrait ? 70 : 220));
}

void GameHudAlarm::showCharacter() {
    _character->play(0);
    _character->setY(HIDDEN_Y);
    tween(*_character, {{Y, 0}}, SLIDE_TIME, {.curve = "easeOutBack"});
    single<FrameClock>().timers().cancel(_characterTimer);
    _characterTimer =
        single<FrameClock>().timers().once(std::chrono::duration<double>(SLIDE_TIME + _characterSeconds),
            Callback<>::to<&GameHudAlarm::hideCharacter>(this));
}

void GameHudAlarm::hideCharacter() {
    single<FrameClock>().timers().cancel(_characterTimer);
    const auto hide = [this] {
        _character->stop();
        _character->setVisible(false);
    };
    tween(*_character, {{Y, HIDDEN_Y}}, SLIDE_TIME, {.curve = "easeInBack", .onDone = {lifetime(), hide}});
}
