#include "controller/game/BonusGameController.h"

#include "assets/Assets.h"
#include "config/game/GameConfig.h"
#include "controller/game/GameFieldController.h"
#include "model/game/GameModel.h"
#include "model/scores/GameScoreModel.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/components/images/ImageSimple.h"
#include "view/popups/PopupsLayer.h"
#include "view/popups/level/GameMainGoalCompletedPopup.h"

BonusGameController::BonusGameController(
    GameFieldController& field, const BonusConfig& config, UIElement& screensLayer)
    : _field(field), _config(config), _screensLayer(screensLayer) {}

void BonusGameController::start(Callback<> onDone) {
    _onDone = std::move(onDone);
    _lockImage = create<ImageSimple>(Assets::common().textures.gui.popup_lock_layer, true);
    _screensLayer.addChild(_lockImage);
    _screensLayer.draw();
    _lockImage->setAlpha(0);
    tween(*_lockImage, {{ALPHA, 1}}, 0.25, {.onDone = Callback<>::to<&BonusGameController::showBanner>(this)});

    GameScoreModel& score = _field.gameModel().scoreModel();
    score.setScorePoints(score.scorePoints() + _config.scoreByBonusTile); // on top of what the tiles bring
}

void BonusGameController::onDispose() {
    if (_lockImage) {
        _lockImage->removeFromParent();
    }
}

void BonusGameController::showBanner() {
    PopupsLayer::getInstance()->add(create<GameMainGoalCompletedPopup>(),
        {.onClosed = Callback<>::to<&BonusGameController::banner_closedHandler>(this)});
}

// The tiles burst in full light.
void BonusGameController::banner_closedHandler() {
    const auto payTiles = [this] {
        std::exchange(_lockImage, {})->removeFromParent();
        _field.solveRemainingTiles(
            _config.scoreByBonusTile, Callback<>::to<&BonusGameController::addLimitBonus>(this));
    };
    tween(*_lockImage, {{ALPHA, 0}}, 0.1, {.curve = "easeInQuad", .onDone = {lifetime(), payTiles}});
}

void BonusGameController::addLimitBonus() {
    const AbstractConstraintModel& limit = _field.gameModel().constraint();
    double scoreByUnit = 0;
    if (limit.constraintType() == LevelConstraintType::MOVES) {
        scoreByUnit = _config.scoreByMove;
    } else if (limit.constraintType() == LevelConstraintType::TIME) {
        scoreByUnit = _config.scoreBySecond;
    }
    GameScoreModel& score = _field.gameModel().scoreModel();
    score.setScorePoints(score.scorePoints() + scoreByUnit * limit.value());
    _onDone();
}
