#include "view/game/hud/GameHudPhaseBannerPanel.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "model/game/GameModel.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/components/factories/IconFactory.h"
#include "view/components/factories/TextFactory.h"

GameHudPhaseBannerPanel::GameHudPhaseBannerPanel(GameModel& gameModel)
    : _gameModel(gameModel),
      _banner(create<SkeletonAnimationWrapper>(Assets::game().animations.phaseBanner.armature())),
      _text(create<UITextField>(UITextFieldSettings{.font = UITextFonts::BIG_FONT,
          .sizeMultiplier = 0.9,
          .color = TextFactory::WHITE_COLOR,
          .autoScale = true,
          .boundsAlign = true})) {
    setTouchable(false);
    setWidth(1016);
    setHeight(160);
    setVisible(false);
    _banner->enableContinuesMode();
    _banner->setPosition(508, 80);
    addChild(_banner);
    _text->setRect({192, 30, 740, 100});
    addChild(_text);
    gameModel.layoutPresentedDelegate.addFunction<&GameHudPhaseBannerPanel::gameModel_layoutPresentedHandler>(this);
    gameModel.stateModel().gameStateChangedDelegate.addFunction<&GameHudPhaseBannerPanel::state_changedHandler>(this);
}

void GameHudPhaseBannerPanel::state_changedHandler() {
    if (_gameModel.stateModel().gameState() == GameStateType::RUNNING && std::exchange(_isDue, false)) {
        announceGoal();
    }
}

void GameHudPhaseBannerPanel::announceGoal() {
    const AbstractGoal& goal = _gameModel.currentLayout().goal();
    _text->setText(TextFactory::getGoalTextBanner(goal.goalType(), goal.value()));
    if (_icon) {
        _icon->removeFromParent();
    }
    _icon = create<Image>(IconFactory::getGoalIconTexture(goal.goalType()));
    _icon->setPivotX(_icon->width() / 2);
    _icon->setPivotY(_icon->height() / 2);
    _icon->setPosition(106, 82);
    addChild(_icon);
    setVisible(true);
    _banner->play(1, {lifetime(), [this] { setVisible(false); }});
    playText();
    playIcon();
}

void GameHudPhaseBannerPanel::playText() {
    removeTweens(*_text);
    _text->setAlpha(0);
    tween(*_text, {{ALPHA, 1}}, 0.2, {.delay = 0.1, .curve = "easeInOutCubic"});
    tween(*_text, {{ALPHA, 0}}, 0.2, {.delay = 1.2, .curve = "easeInOutCubic"});
}

void GameHudPhaseBannerPanel::playIcon() {
    _icon->setAlpha(0);
    tween(*_icon, {{ALPHA, 1}}, 0.2, {.delay = 0.2, .curve = "easeInOutCubic"});
    tween(*_icon, {{SCALE_X, 1.1}, {SCALE_Y, 0.8}}, 0.12, {.delay = 0.4, .curve = "easeOutBack"});
    tween(*_icon, {{SCALE_X, 1}, {SCALE_Y, 1}}, 0.5, {.delay = 0.52, .curve = "easeOutElastic"});
    tween(*_icon, {{ALPHA, 0}}, 0.2, {.delay = 1.1, .curve = "easeInOutCubic"});
}
