#pragma once

#include "model/game/GameEndModel.h"
#include "model/game/GameStateModel.h"
#include "model/scores/GameScoreModel.h"
#include "model/scores/GameScoreRewardModel.h"
#include "runtime/Callback.h"

#include <memory>
#include <vector>

class BundlesLoader;
class CheckpointsModel;
class ComponentsFactory;
class GameFieldController;
class GameModel;
class GameView;
class IDataProcessor;
class IInventoryItemModel;
class IInventoryModel;
class ILoader;
class ITutorialsController;
class LevelId;
class StuckBoardController;
class UIElement;
struct GameConfig;
struct LevelDefinition;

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
        const GameConfig& config;
        CheckpointsModel& checkpoints;
        ITutorialsController& tutorials;
        ComponentsFactory& factory;
        UIElement& screensLayer; // which the bonus phase dims
        IDataProcessor* dataProcessor = nullptr; // may change the puzzles
    };

    // All of them outlive the controller.
    GameController(const Surroundings& surroundings, Callback<> readyHandler,
        Callback<const GameEndModel&> finishGameHandler);
    ~GameController() override;

    // Builds the game once everything is loaded, and then calls the ready handler: before it returns when nothing
    // had to be loaded. Else it returns the loader that runs.
    ILoader* prepare(const LevelDefinition& level, Items selectedPowerUps, const LevelId& maxPlayerLevel,
        IInventoryModel& inventory);

    // Takes a life. The screen is there.
    void startLevel();
    // The same level from its beginning, after any end.
    void restartGame(Items selectedPowerUps);
    void applyStartGamePowerUps(const Items& items, bool consume = true);
    // The assets can stay for the next level.
    void release(bool unloadAssets = true);

    // These are there from the ready handler on, until the game is released.
    const std::shared_ptr<GameView>& view() const;
    GameModel& gameModel() const;
    GameFieldController& gameFieldController() const;

    GameStateModel& gameStateModel() { return _state; }
    GameScoreModel& gameScoreModel() { return _score; }
};
