#pragma once

#include "assets/BundlesLoader.h"
#include "model/game/GameEndModel.h"
#include "model/game/GameStateModel.h"
#include "model/scores/GameScoreModel.h"
#include "model/scores/GameScoreRewardModel.h"
#include "runtime/Callback.h"

class ApplicationModel;
class ComponentsFactory;
class GameFieldController;
class GameModel;
class GameView;
class IInventoryItemModel;
class IInventoryModel;
class ITutorialsController;
class LevelModel;
class UIElement;

// Runs one game of one level at a time, from the moment the player presses Play to the record of how it ended. The
// application makes one controller for all its games:
//
//     prepare() .. readyHandler .. startLevel() .. finishGameHandler .. restartGame() or release()
//
// After a GAME_FAIL the same game can go on with an extender: applyStartGamePowerUps().
class GameController : public Disposable {
public:
    using Items = std::vector<std::shared_ptr<IInventoryItemModel>>;

    struct Surroundings {
        ApplicationModel& model;
        ITutorialsController& tutorials;
        ComponentsFactory& factory;
        UIElement& screensLayer; // is dimmed when the goal is met
    };

    // All of them outlive the controller.
    GameController(
        const Surroundings& surroundings, Callback<> readyHandler, Callback<const GameEndModel&> finishGameHandler);
    ~GameController() override;

    // Builds the game once everything is loaded, and then calls the ready handler: before it returns when nothing
    // had to be loaded. Else it returns the loader that runs. The inventory is that of the level.
    ILoader* prepare(const LevelModel& level, Items selectedPowerUps, IInventoryModel& inventory);

    // Takes a life. The screen is there.
    void startLevel();
    // The same level from its beginning, after any end.
    void restartGame(Items selectedPowerUps);
    void applyStartGamePowerUps(const Items& items, bool consume = true);
    // The player looks at something else. The game waits for him behind its pause popup, as soon as it would run.
    void pause();
    // The assets stay for the next level.
    void release();

    // These are there from the ready handler on, until the game is released.
    bool hasGame() const { return _game != nullptr; }
    const std::shared_ptr<GameView>& view() const;
    GameModel& gameModel() const;
    GameFieldController& gameFieldController() const;

    GameStateModel& gameStateModel() { return _state; }

protected:
    void onDispose() override;

private:
    struct Game;

    void buildGame();

    void showCurrentLayout();
    void layout_shownHandler();
    void applySelectedPowerUps();
    void powerUps_appliedHandler();
    void run();

    void state_changedHandler();
    void hud_pauseGameHandler();
    void rewards_grantedHandler(InventoryItemType type, const std::optional<InventoryItemConfig>& config);

    void gameModel_layoutCompleteHandler();
    void leaveLayout();
    void gameModel_levelCompleteHandler();
    void finishWonGame();
    void gameModel_limitReachedHandler();

    void gameModel_needsReshuffleHandler(bool lazy);
    void gameModel_solvableOnlyByBoosterHandler();
    void gameModel_unsolvableHandler();
    void offerBooster(InventoryItemType type, bool isFree, const Callback<>& onAccepted);
    bool isLocked(InventoryItemType type) const;
    void reshuffle(bool lazy);

    // Ends whatever the present game still waits for, and tells how it went.
    void finishGame(GameEndModel::EndType endType);

    // A step of the present game: it is not taken any more when that has ended, or when the level begins anew.
    Callback<> step(void (GameController::*step)()) {
        return {*_round, [this, step] { (this->*step)(); }};
    }

    Surroundings _surroundings;
    Callback<> _readyHandler;
    Callback<const GameEndModel&> _finishGameHandler;
    BundlesLoader _loader;
    GameScoreModel _score;
    GameStateModel _state;
    GameScoreRewardModel _rewards;

    const LevelModel* _level = nullptr;
    const LevelModel* _maxPlayerLevel = nullptr; // decides which boosters there are
    IInventoryModel* _inventory = nullptr;
    Items _selectedPowerUps;
    std::unique_ptr<Game> _game;
    bool _pausesWhenRunning = false;
    std::unique_ptr<Lifetime> _round = std::make_unique<Lifetime>();
};
