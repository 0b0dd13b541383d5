/*
 * Plays the end of a won level as a chain of timed steps: a pause, a dimmed screen, a banner, the
 * bursting tiles, then the final score and the caller's callback. The callbacks that lead from
 * step to step are bound to the phase's lifetime, so ending the phase cuts the chain wherever it
 * stands. The final score is known from the start, which lets finish() jump to the same result.
 */
#include "controller/game/BonusGameController.h"

#include "assets/Assets.h"
#include "config/game/GameConfig.h"
#include "controller/game/GameFieldController.h"
#include "display/FrameClock.h"
#include "model/game/GameModel.h"
#include "model/game/bonusPoints.h"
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
    constexpr auto PAUSE_BEFORE = 1500ms;
    const GameModel& game = _field.gameModel();
    _onDone = std::move(onDone);
    // Reckoned before a tile bursts, from the game as it stands now. What the animation adds on
    // the way is only for show, as complete() writes this sum over it.
    _finalScore = game.scoreModel().scorePoints() + bonusPoints(game, _config);
    _phase = std::make_unique<Lifetime>();
    single<FrameClock>().timers().once(PAUSE_BEFORE, *_phase, [this] { dimScreen(); });
}

void BonusGameController::finish() {
    // An empty callback means that nothing was started or that it has been paid already, so a
    // second call does nothing.
    if (_onDone) {
        _field.clearGameField();
        complete();
    }
}

void BonusGameController::onDispose() { leavePhase(); }

void BonusGameController::dimScreen() {
    _lockImage = create<ImageSimple>(Assets::common().textures.gui.popup_lock_layer, true);
    _screensLayer.addChild(_lockImage);
    _screensLayer.draw();
    _lockImage->setAlpha(0);
    tween(*_lockImage, {{ALPHA, 1}}, 0.25, {.onDone = {*_phase, [this] { showBanner(); }}});

    GameScoreModel& score = _field.gameModel().scoreModel();
    score.setScorePoints(score.scorePoints() + _config.scoreByBonusTile); // on top of what the tiles bring
}

void BonusGameController::showBanner() {
    PopupsLayer::getInstance()->add(
        create<GameMainGoalCompletedPopup>(), {.onClosed = {*_phase, [this] { banner_closedHandler(); }}});
}

// The tiles burst in full light.
void BonusGameController::banner_closedHandler() {
    const auto payTiles = [this] {
        std::exchange(_lockImage, {})->removeFromParent();
        _field.solveRemainingTiles(_config.scoreByBonusTile, {*_phase, [this] { complete(); }});
    };
    tween(*_lockImage, {{ALPHA, 0}}, 0.1, {.curve = "easeInQuad", .onDone = {*_phase, payTiles}});
}

// What the time or the moves bring comes with the final score.
void BonusGameController::complete() {
    leavePhase();
    _field.gameModel().scoreModel().setScorePoints(_finalScore);
    // Emptied before it is called, so that a call back into finish() finds nothing left to pay.
    std::exchange(_onDone, {})();
}

void BonusGameController::leavePhase() {
    _phase.reset();
    if (_lockImage) {
        std::exchange(_lockImage, {})->removeFromParent();
    }
}
