/*
 * Takes a level from loading to its recorded end, driven by one game state and a chain of
 * callbacks. Score, state and rewards live as long as the controller, while the model, field,
 * items, bonus and view are built anew by buildGame(). Methods set the state, and
 * state_changedHandler() turns it into a running or halted game. Waiting steps are bound to
 * _round, so replacing that drops them when a game ends, restarts or is released. prepare() must
 * come first, since building a game needs the level and the inventory it stores.
 */
#include "controller/game/GameController.h"

#include "assets/Assets.h"
#include "config/game/GameConfig.h"
#include "controller/game/BonusGameController.h"
#include "controller/game/GameFieldController.h"
#include "controller/game/items/InventoryItemConsumptionController.h"
#include "model/ApplicationModel.h"
#include "model/game/GameModel.h"
#include "model/levels/LevelId.h"
#include "runtime/Random.h"
#include "tracking/ActionsTracker.h"
#include "tracking/ActionsTrackerHelperStorage.h"
#include "util/IDataProcessor.h"
#include "util/log/Log.h"
#include "util/puzzles/PuzzleParser.h"
#include "view/animations/ConstraintIntroAnimation.h"
#include "view/animations/GameAnimationsTracker.h"
#include "view/game/GameField.h"
#include "view/game/GameView.h"
#include "view/game/GameViewModels.h"
#include "view/game/hud/GameHud.h"
#include "view/game/hud/GameHudTimerPanel.h"
#include "view/popups/PopupsLayer.h"
#include "view/popups/level/BoosterGameUnsolvablePopup.h"
#include "view/popups/level/GamePausePopup.h"
#include "view/tutorials/ITutorialsController.h"
#include "view/tutorials/TutorialsTriggers.h"

// One game of the prepared level, with its screen.
struct GameController::Game : Disposable {
    // The members are built in the order of their declaration, and later ones take references to
    // earlier ones: the field to the model, items and bonus to the field, the view to nearly all.
    // Moving a declaration would hand out something not yet built.
    Game(GameController& controller, std::shared_ptr<PuzzleModel> puzzle)
        : model(std::move(puzzle), controller._score, controller._state, controller._surroundings.model.config,
              &controller._inventory->energy()),
          field(model, controller._score, controller._inventory, &controller._surroundings.tutorials),
          items(field, controller._surroundings.model.config.inventoryItems),
          bonus(field, controller._surroundings.model.config.bonus, controller._surroundings.screensLayer),
          view(create<GameView>(field.view(),
              GameViewModels{model, controller._rewards, *controller._inventory, items,
                  controller._level->definition(), controller._maxPlayerLevel->id(),
                  controller._surroundings.model.config},
              controller._surroundings.factory)) {}

    // Goes backwards through that order, so that nothing is disposed while a part that uses it is
    // still at work. The view leaves the screen first.
    void onDispose() override {
        view->removeFromParent();
        bonus.dispose();
        items.dispose();
        field.dispose();
        model.dispose();
    }

    GameModel model;
    GameFieldController field;
    InventoryItemConsumptionController items;
    BonusGameController bonus;
    std::shared_ptr<GameView> view;
};

GameController::GameController(
    const Surroundings& surroundings, Callback<> readyHandler, Callback<const GameEndModel&> finishGameHandler)
    : _surroundings(surroundings), _readyHandler(std::move(readyHandler)),
      _finishGameHandler(std::move(finishGameHandler)),
      _loader({&Assets::game(), &Assets::area(), &Assets::game().level}), _score(surroundings.model.config.scoring),
      _rewards(surroundings.model.config.scoring, _score, _state, single<IRandom>()) {
    // These three sources outlive a single game, so they are bound once here; what belongs to one
    // game is bound in buildGame(). The handlers can therefore be called while there is no game.
    _loader.completeDelegate.addFunction<&GameController::buildGame>(this);
    _state.gameStateChangedDelegate.addFunction<&GameController::state_changedHandler>(this);
    _rewards.progressRewardGrantedDelegate.addFunction<&GameController::rewards_grantedHandler>(this);
    // The time stands still behind popups that have nothing to do with the game, such as an error.
    PopupsLayer::getInstance()->popupOpeningDelegate.addFunction<&GameController::hud_pauseGameHandler>(this);
}

// Defined here because the unique_ptr needs the whole of Game to delete it, and the header only
// declares that.
GameController::~GameController() = default;

ILoader* GameController::prepare(const LevelModel& level, Items selectedPowerUps, IInventoryModel& inventory) {
    // The last game shares the score and the rewards that are reset below, so it has to go first.
    release();
    _level = &level;
    _selectedPowerUps = std::move(selectedPowerUps);
    _maxPlayerLevel = &_surroundings.model.levels.maxPlayerLevel();
    _inventory = &inventory;
    _score.reset();
    _rewards.reset();

    // Indexes count from 0 and level numbers from 1: index 0 is tracked as level 1 with the
    // checkpoint "level1_start", while the played count is kept under the index itself.
    const int levelNumber = level.id().levelGlobalIndex() + 1;
    ActionsTracker::trackAction(LevelsStartTrackingAction(levelNumber));
    ActionsTracker::trackCheckpoint("level" + std::to_string(levelNumber) + "_start");
    ActionsTrackerHelperStorage::addLevelPlayedCount(level.id().levelGlobalIndex());
    // The area and the level say which assets are wanted, so they are set before the loader is
    // asked whether it is complete.
    Assets::area().setAssetsSetIndex(level.id().areaIndex() + 1);
    Assets::game().level.setLevelNumber(levelNumber);
    if (!_loader.isLoadingComplete()) {
        _loader.load();
        return &_loader;
    }
    buildGame();
    return nullptr;
}

void GameController::buildGame() {
    JsonTree puzzle = Assets::game().level.currentLevelData();
    // The processor is optional; without one the puzzle is parsed just as it was loaded.
    if (const auto& processor = _surroundings.model.dataProcessor) {
        puzzle = processor->process(puzzle);
    }
    const auto model = PuzzleParser::parseLevel(_level->id().toString(), puzzle, _surroundings.model.config);
    // Set before the game is built, because its view is handed the rewards.
    _rewards.setScoreProgressRewardMileStones(model->scoreProgressRewardMileStones());
    _game = std::make_unique<Game>(*this, model);

    GameModel& game = _game->model;
    game.layoutCompleteDelegate.addFunction<&GameController::gameModel_layoutCompleteHandler>(this);
    game.levelCompleteDelegate.addFunction<&GameController::gameModel_levelCompleteHandler>(this);
    game.levelConstraintFinishedDelegate.addFunction<&GameController::gameModel_limitReachedHandler>(this);
    game.levelNeedsReshuffleDelegate.addFunction<&GameController::gameModel_needsReshuffleHandler>(this);
    game.levelSolvableOnlyByBoosterDelegate.addFunction<&GameController::gameModel_solvableOnlyByBoosterHandler>(
        this);
    game.levelUnsolvableDelegate.addFunction<&GameController::gameModel_unsolvableHandler>(this);
    // A reshuffle leaves the state at PAUSED. Play goes on only when the field has finished
    // showing the new order.
    _game->field.view()->onLayoutReshuffleComplete.addFunction<&GameController::run>(this);
    GameHud& hud = _game->view->hud();
    hud.pauseGameDelegate.addFunction<&GameController::hud_pauseGameHandler>(this);
    hud.onBoosterAppliedDelegate.addFunction<&GameFieldController::deselectCurrentTile>(&_game->field);
    // Comes last, since the handler may ask for the view, the model or the field at once.
    _readyHandler();
}

void GameController::startLevel() {
    // A new round first: a step still waiting from an earlier try can't break into this one.
    _round = std::make_unique<Lifetime>();
    _pausesWhenRunning = false;
    single<GameAnimationsTracker>().clear();
    // Any state but RUNNING keeps touches off, the clock halted and the HUD locked. That holds
    // through the intro, the layout and the power-ups, until run().
    _state.setGameState(GameStateType::INITIALIZING);
    _game->model.initialize();
    _surroundings.model.checkpoints.addCheckpoint("playedAtLeastOnce");

    const LevelConstraintType limit = _game->model.constraint().constraintType();
    if (limit == LevelConstraintType::NONE) {
        showCurrentLayout();
        return;
    }
    // Three steps follow one another: the intro of the limit, the pinch of its panel in the HUD,
    // and the layout. A level without a limit has nothing to introduce and goes straight to the
    // last.
    const auto pinch = [this] {
        _game->view->hud().constraintPanel().showPinchAnimation(step(&GameController::showCurrentLayout));
    };
    ConstraintIntroAnimation::play(limit, {*_round, pinch});
}

// Keeps the puzzle, the views and their handlers, and only puts their contents back. The items are
// reset before the field and the model they act on, and the score before startLevel() sets the
// game going again.
void GameController::restartGame(Items selectedPowerUps) {
    ActionsTrackerHelperStorage::addLevelPlayedCount(_level->id().levelGlobalIndex());
    _selectedPowerUps = std::move(selectedPowerUps);
    _game->items.reset();
    _game->field.clearGameField();
    _game->model.reset();
    _score.reset();
    _rewards.reset();
    _game->view->hud().reset();
    startLevel();
}

// Also the way back into a game that failed: finishGame() leaves a fresh round, so the step made
// here still counts and leads through powerUps_appliedHandler() to run().
void GameController::applyStartGamePowerUps(const Items& items, bool consume) {
    _game->items.applyItems(items, consume, step(&GameController::powerUps_appliedHandler));
}

// Where a popup or a tutorial waits for him, he needs no other. A won game ends now, and so is stored: the system may
// close what is put away.
void GameController::pause() {
    if (_state.gameState() == GameStateType::RUNNING) {
        hud_pauseGameHandler();
        return;
    }
    // The game isn't running yet, so the wish is kept until state_changedHandler() sees RUNNING
    // and uses it up. There may be no game at all while the assets load.
    _pausesWhenRunning = !PopupsLayer::getInstance()->hasOpenOrWaitingPopup() && !_surroundings.tutorials.isActive();
    if (_game) {
        _game->bonus.finish();
    }
}

// The game may be in the middle of telling its end.
void GameController::release() {
    _round = std::make_unique<Lifetime>();
    _state.setGameState(GameStateType::NOT_VISIBLE);
    if (_game) {
        _game->dispose();
        // Disposed now but deleted later by the event loop, which takes it over, because one of
        // its own methods may still be on the call stack.
        single<EventLoop>().release(std::move(_game));
        single<GameAnimationsTracker>().clear();
    }
}

const std::shared_ptr<GameView>& GameController::view() const { return _game->view; }

GameModel& GameController::gameModel() const { return _game->model; }

GameFieldController& GameController::gameFieldController() const { return _game->field; }

void GameController::onDispose() { release(); }

void GameController::showCurrentLayout() {
    // The limit itself is excluded: with a value of 10, the indexes 0 to 9 get the assist and
    // index 10 does not.
    const bool assist = _level->id().levelGlobalIndex() < _surroundings.model.config.view.maxLevelOfTileBlackout;
    _game->field.showCurrentLayout(assist, step(&GameController::layout_shownHandler));
}

// A tutorial about the board lets the player try it.
void GameController::layout_shownHandler() {
    ITutorialsController& tutorials = _surroundings.tutorials;
    _game->model.layoutPresentedDelegate.call();
    tutorials.forceClose();
    // The next step is handed over in either case. The result only decides whether the board takes
    // touches in the meantime; the state is not yet RUNNING, so the clock isn't started here.
    if (tutorials.displayTutorial(TutorialsTriggers::PUZZLE_SHOWN, step(&GameController::applySelectedPowerUps))) {
        _game->field.enableGamePlay();
    }
}

// They act on every layout, but are paid once.
void GameController::applySelectedPowerUps() {
    // In a puzzle of three layouts, index 0 consumes the items, and 1 and 2 apply them again for
    // nothing.
    applyStartGamePowerUps(_selectedPowerUps, _game->model.currentLayoutIndex() == 0);
}

// A tutorial about a booster lets him try that, too.
void GameController::powerUps_appliedHandler() {
    if (_surroundings.tutorials.displayTutorial(
            TutorialsTriggers::PUZZLE_SHOWN_AFTER_POWER_UPS, step(&GameController::run))) {
        _game->field.enableGamePlay();
        _game->view->hud().unlock();
    }
}

void GameController::run() { _state.setGameState(GameStateType::RUNNING); }

void GameController::state_changedHandler() {
    const GameStateType state = _state.gameState();
    Log::i(this, "Game state from: ", _state.previousState(), "to", state);
    // With NOT_VISIBLE the game is about to be disposed by release(), so there is nothing left to
    // switch.
    if (!_game || state == GameStateType::NOT_VISIBLE) {
        return;
    }
    if (state == GameStateType::RUNNING) {
        _game->model.startGame();
        _game->view->hud().unlock();
        _game->field.enableGamePlay();
        // A power-up may already have decided the game. If this check ends it, the state changes
        // inside this call, and the pause below then does nothing because the state is no longer
        // RUNNING.
        _game->model.checkForGameEnd();
        // The exchange stands first so that the wish is cleared even when an open popup would be
        // reason enough to pause.
        if (std::exchange(_pausesWhenRunning, false) || PopupsLayer::getInstance()->hasOpenOrWaitingPopup()) {
            hud_pauseGameHandler();
        }
    } else {
        _game->field.disableGamePlay();
        _game->model.pause();
        _game->view->hud().lock();
    }
}

void GameController::hud_pauseGameHandler() {
    if (_state.gameState() != GameStateType::RUNNING) {
        return;
    }
    // Closed while the state is still RUNNING: should that start the clock again, the change to
    // PAUSED stops it.
    _surroundings.tutorials.forceClose();
    _state.setGameState(GameStateType::PAUSED);
    _game->field.deselectCurrentTile();

    const auto goOn = [this](GamePausePopup& pause) {
        // The popup must go before run(), since the state handler pauses again as long as one is
        // open or waiting.
        PopupsLayer::getInstance()->deletePopup(pause);
        run();
    };
    const auto quit = [this, goOn](GamePausePopup& pause) {
        // Going on leads to the check for the end, so a goal that was met behind the popup isn't
        // recorded as a game the player left.
        if (_game->model.puzzle()->goal().isObjectiveComplete()) { // by an item that still acted
            goOn(pause);
            return;
        }
        finishGame(GameEndModel::GAME_LEAVE);
        PopupsLayer::getInstance()->deletePopup(pause);
    };
    const auto popup = create<GamePausePopup>(_level->id());
    popup->setOkHandler({*_round, goOn});
    popup->setQuitHandler({*_round, quit});
    PopupsLayer::getInstance()->add(popup);
}

void GameController::rewards_grantedHandler(
    InventoryItemType type, const std::optional<InventoryItemConfig>& config) {
    ActionsTracker::trackAction(
        InventoryItemsUseWithSourceTrackingAction(type, ActionsTracker::currentUserLevel(), "progressBarReward"));
    _game->items.applyReward(type, config);
}

// Stops play at once, but leaves the layout only after the running animations. leaveLayout() then
// bursts what remains for points and comes back to showCurrentLayout(), so the next layout goes
// through the same steps as the first.
void GameController::gameModel_layoutCompleteHandler() {
    _state.setGameState(GameStateType::PAUSED);
    single<GameAnimationsTracker>().callWhenAllAnimationsAreDone(step(&GameController::leaveLayout));
}

void GameController::leaveLayout() {
    _game->field.solveRemainingTiles(
        _surroundings.model.config.bonus.scoreByBonusTile, step(&GameController::showCurrentLayout));
}

void GameController::gameModel_levelCompleteHandler() {
    _state.setGameState(GameStateType::PAUSED);
    _game->view->hud().levelCompleteHandler();
    _game->bonus.start(step(&GameController::finishWonGame));
}

void GameController::finishWonGame() {
    // The final score, bonus included, is already set here. With the first star at 1000 points,
    // 999 means a retry and 1000 a win.
    if (_score.scorePoints() < _level->starsPoints().firstStarScore) {
        finishGame(GameEndModel::GAME_RETRY);
        return;
    }
    _game->model.reportGameWin();
    const int levelNumber = _level->id().levelGlobalIndex() + 1;
    ActionsTracker::trackAction(LevelsWinTrackingAction(levelNumber, _game->model.constraint().value()));
    ActionsTracker::trackCheckpoint("level" + std::to_string(levelNumber) + "_solved");
    finishGame(GameEndModel::GAME_WIN);
}

// More time or moves don't help where no pair is left and no reshuffle can be had.
void GameController::gameModel_limitReachedHandler() {
    _state.setGameState(GameStateType::PAUSED);
    _game->items.reset();
    // All three must hold. If one pair is left, or the free reshuffle is still to be had, it is an
    // ordinary GAME_FAIL.
    const bool isStuck = _game->model.currentLayout().getSolvablePairs().empty() &&
                         _game->model.freeReshuffleUsed() && isLocked(InventoryItemType::RESHUFFLE_BOOSTER);
    finishGame(isStuck ? GameEndModel::GAME_UNSOLVABLE : GameEndModel::GAME_FAIL);
}

// The first reshuffle may be free, and then it needn't be known to the player yet.
void GameController::gameModel_needsReshuffleHandler(bool lazy) {
    // The first time the flag is unset, so the offer is free and skips the lock; from the second
    // time on the lock counts and the booster is consumed. The lambda is there because step()
    // can't carry the argument.
    offerBooster(InventoryItemType::RESHUFFLE_BOOSTER, !_game->model.freeReshuffleUsed(),
        {*_round, [this, lazy] { reshuffle(lazy); }});
}

// The wand is paid when it takes its tile.
void GameController::gameModel_solvableOnlyByBoosterHandler() {
    const auto pickUpWand = [this] {
        // Set before run(), whose check for the end would otherwise meet the game just as it was
        // when it got stuck.
        _game->model.setTileSelectionMode(true);
        run();
    };
    offerBooster(InventoryItemType::SAME_TYPE_SOLVER_BOOSTER, false, {*_round, pickUpWand});
}

void GameController::gameModel_unsolvableHandler() {
    _state.setGameState(GameStateType::PAUSED);
    finishGame(GameEndModel::GAME_UNSOLVABLE);
}

// Has three outcomes: a locked booster ends the game as unsolvable, one that can't help ends it
// without a way on, and otherwise the popup decides. Declining ends it like the second.
void GameController::offerBooster(InventoryItemType type, bool isFree, const Callback<>& onAccepted) {
    _state.setGameState(GameStateType::PAUSED);
    if (!isFree && isLocked(type)) {
        finishGame(GameEndModel::GAME_UNSOLVABLE);
        return;
    }
    const auto booster = _inventory->getInventoryItem(type);
    if (!BoosterGameUnsolvablePopup::canHelp(*booster, isFree)) {
        finishGame(GameEndModel::GAME_FAIL_CANT_CONTINUE);
        return;
    }
    const auto popup = create<BoosterGameUnsolvablePopup>(
        AbstractGameContinuePopup::Surroundings{*_inventory, _surroundings.tutorials, _surroundings.factory,
            Callback<double>::to<&GameField::setCoveredHeight>(_game->field.view().get())},
        booster, isFree);
    // Holds its own copy of the callback, as the popup answers after this method has returned. The
    // popup is deleted first because accepting the wand calls run(), which would pause behind it.
    const auto accept = [onAccepted](AbstractPopup& offer) {
        PopupsLayer::getInstance()->deletePopup(offer);
        onAccepted();
    };
    const auto decline = [this](AbstractPopup& offer) {
        PopupsLayer::getInstance()->deletePopup(offer);
        finishGame(GameEndModel::GAME_FAIL_CANT_CONTINUE);
    };
    popup->setContinueHandler({*_round, accept});
    popup->setCloseHandler({*_round, decline});
    PopupsLayer::getInstance()->add(popup);
}

bool GameController::isLocked(InventoryItemType type) const {
    return _surroundings.model.config.inventoryItemsLocks.isLocked(
        type, _level->id().levelGlobalIndex(), _maxPlayerLevel->id().levelGlobalIndex());
}

void GameController::reshuffle(bool lazy) {
    const auto booster = _inventory->getInventoryItem(InventoryItemType::RESHUFFLE_BOOSTER);
    if (_game->model.freeReshuffleUsed()) {
        booster->consume();
    } else {
        booster->trackFreeItemUse();
        _game->model.setFreeReshuffleUsed();
    }
    _game->model.shuffle(lazy);
}

void GameController::finishGame(GameEndModel::EndType endType) {
    // Drops whatever was waiting, such as popup answers and tutorial steps, before the end is
    // told. The new round is there for a game that goes on after a fail.
    _round = std::make_unique<Lifetime>();
    _game->model.endGame();
    if (endType == GameEndModel::GAME_RETRY || endType == GameEndModel::GAME_LEAVE) {
        ActionsTracker::trackAction(LevelsLostTrackingAction(
            ActionsTracker::currentUserLevel(), _game->model.currentLayout().getUnsolvedTiles().size()));
    }
    // Must stay last: the handler may restart or release the game.
    _finishGameHandler(GameEndModel(endType, _game->model.puzzle(), _score));
}
