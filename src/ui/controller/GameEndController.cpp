#include "controller/GameEndController.h"

#include "assets/Assets.h"
#include "controller/game/GameController.h"
#include "controller/game/GameFieldController.h"
#include "model/ApplicationModel.h"
#include "model/game/GameModel.h"
#include "model/game/GameWinScoringModel.h"
#include "model/levels/LevelId.h"
#include "model/track/GameStatistics.h"
#include "service/ApplicationService.h"
#include "tracking/ActionsTracker.h"
#include "view/game/GameField.h"
#include "view/popups/PopupsLayer.h"
#include "view/popups/level/GameFailPopup.h"
#include "view/popups/level/GameRetryPopup.h"
#include "view/popups/level/GameWinPopup.h"
#include "view/popups/level/NotPossibleGameUnsolvablePopup.h"
#include "view/sound/SoundController.h"
#include "view/tutorials/ITutorialsController.h"
#include "view/tutorials/TutorialsTriggers.h"

void GameEndController::handle(const GameEndModel& result, const LevelModel& level) {
    _result.emplace(result);
    _level = &level;
    _model.tracking.endedGame.call(readGameStatistics(result, level.id()));
    switch (result.endType()) {
    case GameEndModel::GAME_WIN:
        win();
        break;
    case GameEndModel::GAME_FAIL:
        offerToContinue();
        break;
    case GameEndModel::GAME_UNSOLVABLE:
        showUnsolvablePopup();
        break;
    case GameEndModel::GAME_FAIL_CANT_CONTINUE:
        trackLoss();
        showRetryPopup();
        break;
    case GameEndModel::GAME_RETRY:
    case GameEndModel::GAME_LEAVE:
        showRetryPopup();
        break;
    }
}

// All that the player has won is stored before he can leave. The popup is built first, since it compares the game with
// the best one before it.
void GameEndController::win() {
    PlayerHighScoreModel& highScore = _level->playerHighScore();
    const std::uint32_t points = _result->score().scorePoints();
    const auto popup = create<GameWinPopup>(_popupSurroundings, *_level,
        GameWinScoringModel{.oldHighScore = highScore.points(), .currentScore = points}, _model.checkpoints);
    popup->setCloseHandler(PopupHandler::to<&GameEndController::leaveHandler>(this));
    popup->setPlayNextHandler(PopupHandler::to<&GameEndController::leaveHandler>(this));
    popup->setReplayHandler(PopupHandler::to<&GameEndController::replayHandler>(this));

    const bool isFirstWin = highScore.stars() == 0;
    if (isFirstWin) {
        ActionsTracker::trackAction(LevelsMaxTrackingAction(_level->id().levelGlobalIndex() + 2));
    }
    const std::uint32_t stars = _level->starsPoints().getStarsCount(points);
    const bool hasNewItems = isFirstWin && grantUnlockedItems(points, stars);
    highScore.setHighScore(points, stars);
    const auto show = [popup] { PopupsLayer::getInstance()->add(popup); };
    if (hasNewItems) {
        _popupSurroundings.tutorials.displayTutorial(
            TutorialsTriggers::INVENTORY_ITEM_FREE_GRANT, {lifetime(), show});
    } else {
        show();
    }
}

// Tells whether this level has brought any. The win is stored with them, so that it never brings them again.
bool GameEndController::grantUnlockedItems(std::uint32_t points, std::uint32_t stars) {
    InventoryItems items;
    for (const auto& [type, levelNumber] : _model.config.inventoryItemsLocks.levelNumbers) {
        const int amount = _model.config.getUnlockAward(type);
        if (levelNumber == _level->id().levelGlobalIndex() + 1 && amount > 0) {
            items.emplace_back(type, amount);
        }
    }
    if (!items.empty()) {
        const LevelId& id = _level->id();
        _model.inventory.award(items, "unlockAward",
            {_model.services.db.scores.updateScore({id.areaIndex(), id.levelIndex(), points, stars})});
    }
    return !items.empty();
}

void GameEndController::offerToContinue() {
    const LevelConstraintType type = _level->constraint().constraintType;
    if (!GameFailPopup::canHelp(_popupSurroundings.inventory, type)) {
        trackLoss();
        showRetryPopup();
        return;
    }
    GameField* const board = _gameController.gameFieldController().view().get();
    const AbstractGameContinuePopup::Surroundings surroundings{_popupSurroundings.inventory,
        _popupSurroundings.tutorials, _popupSurroundings.factory,
        Callback<double>::to<&GameField::setCoveredHeight>(board)};
    const auto popup = create<GameFailPopup>(surroundings, type, _model.config.inventoryItems);
    popup->setContinueHandler(
        Callback<Sender, const std::shared_ptr<IInventoryItemModel>&>::to<&GameEndController::continueHandler>(this));
    popup->setCloseHandler(PopupHandler::to<&GameEndController::retryHandler>(this));
    PopupsLayer::getInstance()->add(popup);
}

void GameEndController::showUnsolvablePopup() {
    const auto popup = create<NotPossibleGameUnsolvablePopup>();
    popup->setRetryHandler(PopupHandler::to<&GameEndController::retryHandler>(this));
    popup->setCloseHandler(PopupHandler::to<&GameEndController::giveUpHandler>(this));
    PopupsLayer::getInstance()->add(popup);
}

void GameEndController::showRetryPopup() {
    const auto popup = create<GameRetryPopup>(_popupSurroundings, *_level, *_result);
    popup->setPlayHandler(AbstractGameStartPopup::PlayHandler::to<&GameEndController::restartHandler>(this));
    popup->setCloseHandler(PopupHandler::to<&GameEndController::leaveHandler>(this));
    PopupsLayer::getInstance()->add(popup);
}

void GameEndController::continueHandler(AbstractPopup& popup, const std::shared_ptr<IInventoryItemModel>& item) {
    PopupsLayer::getInstance()->deletePopup(popup);
    _gameController.applyStartGamePowerUps({item});
    SoundController::playSound(Assets::common().sounds.constraintAdded);
}

// Opens when the popup has closed.
void GameEndController::retryHandler(AbstractPopup& popup) {
    trackLoss();
    showRetryPopup();
    PopupsLayer::getInstance()->deletePopup(popup);
}

void GameEndController::giveUpHandler(AbstractPopup& popup) {
    trackLoss();
    leaveHandler(popup);
}

void GameEndController::restartHandler(AbstractPopup& popup, const Items& powerUps) {
    PopupsLayer::getInstance()->deletePopup(popup);
    _gameController.restartGame(powerUps);
}

void GameEndController::leaveHandler(AbstractPopup& popup) {
    PopupsLayer::getInstance()->deletePopup(popup);
    _handlers.leave();
}

void GameEndController::replayHandler(AbstractPopup& popup) {
    PopupsLayer::getInstance()->deletePopup(popup);
    _handlers.replay();
}

// The game controller tells of the other ends itself.
void GameEndController::trackLoss() const {
    const auto tilesLeft = _gameController.gameModel().currentLayout().getUnsolvedTiles().size();
    ActionsTracker::trackAction(LevelsLostTrackingAction(ActionsTracker::currentUserLevel(), tilesLeft));
}
