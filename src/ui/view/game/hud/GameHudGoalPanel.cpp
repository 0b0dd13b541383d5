#include "view/game/hud/GameHudGoalPanel.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "model/game/GameModel.h"
#include "runtime/Numbers.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/components/factories/IconFactory.h"
#include "view/components/factories/TextFactory.h"

GameHudGoalPanel::GameHudGoalPanel(GameModel& gameModel)
    : _gameModel(gameModel), _progress(create<UITextField>(UITextFieldSettings{.font = UITextFonts::BIG_FONT,
                                 .sizeMultiplier = 0.8,
                                 .color = TextFactory::BROWN_DARK_COLOR,
                                 .autoScale = true,
                                 .boundsAlign = true})) {
    setTouchable(false);
    const auto background = create<Image>(Assets::game().textures.hud.game_hud_goalBG);
    setWidth(background->width());
    setHeight(background->height());
    addChild(background);
    _progress->setRect({165, height() / 2, width() - 180, 60});
    addChild(_progress);
    gameModel.layoutCompleteDelegate.addFunction<&GameHudGoalPanel::updateGoal>(this);
    gameModel.gameResetDelegate.addFunction<&GameHudGoalPanel::updateGoal>(this);
    updateGoal();
}

// When a layout is complete, the next one is current already.
void GameHudGoalPanel::updateGoal() {
    if (_goal) {
        _goal->progressChangeDelegate.removeFunction<&GameHudGoalPanel::goal_progressChangedHandler>(this);
    }
    _goal = &_gameModel.currentLayout().goal();
    _goal->progressChangeDelegate.addFunction<&GameHudGoalPanel::goal_progressChangedHandler>(this);
    goal_progressChangedHandler();
    changeIcon();
}

void GameHudGoalPanel::goal_progressChangedHandler() {
    _progress->setText(std::to_string(_goal->progress()) + "/" + std::to_string(_goal->value()));
}

// The new icon comes from the right, while the old one leaves to the left.
void GameHudGoalPanel::changeIcon() {
    constexpr double WAY = 100;
    constexpr double SECONDS = 0.5;
    const double x = half(width()) + 75;
    const auto icon = create<Image>(IconFactory::getGoalIconTexture(_goal->goalType()));
    icon->setPivotX(icon->width() / 2);
    icon->setPivotY(icon->height() / 2);
    icon->setPosition(x, half(height()) - 75);
    addChild(icon);
    if (_icon) {
        tween(*_icon, {{X, x - WAY}, {ALPHA, 0}, {SCALE, 0.5}}, SECONDS,
            {.onDone = {_icon->lifetime(), [&old = *_icon] { old.removeFromParent(); }}});
        icon->setX(x + WAY);
        icon->setAlpha(0);
        icon->setScale(0.5);
        tween(*icon, {{X, x}, {ALPHA, 1}, {SCALE, 1}}, SECONDS);
    }
    _icon = icon;
}
