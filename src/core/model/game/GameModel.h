#pragma once

#include "model/game/BoosterUsageModel.h"
#include "model/game/GameStateModel.h"
#include "model/game/GameWorld.h"
#include "model/game/PuzzleModel.h"
#include "model/game/layout/HintModel.h"

class EnergyModel;
struct GameConfig;
class GameScoreModel;

// One game of one level. It carries out what the player does, and after every move decides whether the game goes
// on, moves to the next layout, is won or lost, or is stuck. It shows nothing: the game controller turns what is
// announced here into popups and the end of the game.
class GameModel : public Disposable {
public:
    GameModel(std::shared_ptr<PuzzleModel> puzzle, GameScoreModel& scoreModel, GameStateModel& stateModel,
        const GameConfig& config, EnergyModel* energy = nullptr, const GameWorld& world = {});

    TilePairDelegate tilePairSolvedDelegate; // by the player
    Delegate<> layoutPresentedDelegate; // called by whoever has shown the current layout
    Delegate<> layoutCompleteDelegate; // the next one is current already
    Delegate<> levelCompleteDelegate;
    ConstraintDelegate levelConstraintFinishedDelegate; // no time or no moves are left

    // No free pair is left,
    Delegate<bool> levelNeedsReshuffleDelegate; // and a reshuffle helps, lazy or not;
    Delegate<> levelSolvableOnlyByBoosterDelegate; // and all tiles that are left show one face;
    Delegate<> levelUnsolvableDelegate; // and nothing helps.

    Delegate<> reshuffledDelegate;
    Delegate<> tileSelectionModeChangedDelegate;
    Delegate<> gameResetDelegate;

    const std::shared_ptr<PuzzleModel>& puzzle() const { return _puzzle; }
    LayoutModel& currentLayout() const { return *_puzzle->layouts()[_currentLayoutIndex]; }
    std::size_t currentLayoutIndex() const { return _currentLayoutIndex; }
    AbstractConstraintModel& constraint() const { return _puzzle->constraint(); }
    GameScoreModel& scoreModel() const { return _scoreModel; }
    GameStateModel& stateModel() const { return _stateModel; }
    HintModel& hintModel() { return _hintModel; }
    BoosterUsageModel& boostersUsageModel() { return _boostersUsageModel; }

    // The game has ended, or waits for what the player decides about a board without moves.
    bool gameFinished() const { return _gameFinished; }

    // The same-type solver waits for the player to tap a tile. Until then only the time can end the game. It stands
    // still where no pair is left: one tap may win.
    bool tileSelectionMode() const { return _tileSelectionMode; }
    void setTileSelectionMode(bool tileSelectionMode);

    // Items are taking tiles: only when they have done can the game be lost.
    void setItemsInProgress(bool itemsInProgress) { _itemsInProgress = itemsInProgress; }

    bool freeReshuffleUsed() const { return _freeReshuffleUsed; } // from the start when none is granted
    void setFreeReshuffleUsed() { _freeReshuffleUsed = true; }

    // Takes one life.
    void initialize();
    // Lets the time run, also after a pause or an extended limit.
    void startGame();
    void pause();
    void endGame();
    // Gives the life back.
    void reportGameWin();

    // Ignores pairs of which a booster has just taken a tile.
    void solveTilePair(const TilePairVO& pair);
    void freezeConstraint(const ConstraintFreezeBoosterConfig* config = nullptr);
    void shuffle(bool lazy = false);

    // After every move, whoever made it, and whenever the game begins to run. While it doesn't, nothing happens.
    void checkForGameEnd();

    // Starts the level anew, with a new deal of its first layout.
    void reset();

protected:
    void onDispose() override;

private:
    void setCurrentLayout(std::size_t index);
    void completeLayout();
    void handleNoPairLeft();
    bool onlyWandHelps() const;
    void finishLimit();
    void constraint_timeFinishedHandler();

    std::shared_ptr<PuzzleModel> _puzzle;
    GameScoreModel& _scoreModel;
    GameStateModel& _stateModel;
    EnergyModel* _energy;
    GameWorld _world;
    bool _freeReshuffle;
    std::size_t _currentLayoutIndex = 0;
    HintModel _hintModel;
    BoosterUsageModel _boostersUsageModel;
    bool _solvingPair = false; // its score may bring a prize that acts at once, while the board still shows the pair
    bool _tileSelectionMode = false;
    bool _itemsInProgress = false;
    bool _freeReshuffleUsed;
    bool _gameFinished = false;
    bool _levelComplete = false;
};
