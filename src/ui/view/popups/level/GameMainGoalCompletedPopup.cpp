/*
 * Plays an animation once with a text that fades in and out and a sound, and ends without any
 * input. The end of the animation is what drives the rest: it reports the popup as shown and then
 * asks for it to be closed.
 */
#include "view/popups/level/GameMainGoalCompletedPopup.h"

#include "assets/Assets.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/components/factories/TextFactory.h"
#include "view/sound/SoundController.h"

GameMainGoalCompletedPopup::GameMainGoalCompletedPopup()
    : AbstractPopup(create<UIElement>()),
      _animation(create<SkeletonAnimationWrapper>(Assets::game().animations.goalCompleteAnimation.armature())),
      _text(create<UITextField>(UITextFieldSettings{.font = UITextFonts::BIG_FONT_BORDERED,
          .sizeMultiplier = 1.85,
          .color = TextFactory::WHITE_COLOR,
          .wordWrap = true,
          .autoScale = true})) {
    constexpr double TEXT_WIDTH = 1000;
    constexpr double TEXT_HEIGHT = 500;
    _darkness = 0;
    setTouchable(false);
    _animation->enableContinuesMode();
    _contentContainer->addChild(_animation);
    const auto& strings = Assets::strings();
    _text->setText(strings.upperCase(strings.common.popups.mainGoalCompletedPopup.text));
    // Centred on the content's origin and above it: x runs from -500 to 500 and y from -750 to
    // -250.
    _text->setRect({-TEXT_WIDTH / 2, -250 - TEXT_HEIGHT, TEXT_WIDTH, TEXT_HEIGHT});
    _text->setAlpha(0);
    _contentContainer->addChild(_text);
}

void GameMainGoalCompletedPopup::open(Callback<> onShown) {
    AbstractPopup::open(std::move(onShown));
    _animation->play(1, Callback<>::to<&GameMainGoalCompletedPopup::animation_completeHandler>(this));
    tween(*_text, {{ALPHA, 1}}, 0.25);
    // The text is fully there at 0.25, starts to fade at 1.25 and is gone at 1.75.
    tween(*_text, {{ALPHA, 0}}, 0.5, {.delay = 1.25, .curve = "easeInQuad"});
    SoundController::playSound(Assets::common().sounds.goalCompleted);
}

void GameMainGoalCompletedPopup::close(Callback<> onClosed) {
    AbstractPopup::close(std::move(onClosed));
    // There is no way out to wait for, so the closing is complete at once, after the base has
    // received onClosed.
    onCloseComplete();
}

void GameMainGoalCompletedPopup::animation_completeHandler() {
    onShowComplete();
    sendCloseSignal();
}
