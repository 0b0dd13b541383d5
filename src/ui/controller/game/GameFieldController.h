#pragma once

#include "controller/game/GameSoundController.h"
#include "model/game/layout/TileModel.h"
#include "model/game/layout/TilePairVO.h"
#include "runtime/Callback.h"
#include "runtime/Disposable.h"

#include <memory>
#include <vector>

class GameField;
class GameModel;
class IInventoryModel;
class ITutorialsController;
class TileView;
struct Point;
class TouchEvent;

// Turns the player's taps on the board into selections, pairs and mistakes.
class GameFieldController : public Disposable {
public:
    // All outlive the controller. The magic wand is paid from the inventory.
    GameFieldController(GameModel& gameModel, GameScoreModel& scoreModel, IInventoryModel* inventory = nullptr,
        ITutorialsController* tutorials = nullptr);

    const std::shared_ptr<GameField>& view() const { return _gameField; }
    GameModel& gameModel() const { return _gameModel; }

    void enableGamePlay();
    void disableGamePlay(); // the selected tile stays selected

    void showCurrentLayout(bool isBlockedTilesAssistRequired, Callback<> onShown);
    void clearGameField();
    void deselectCurrentTile(); // the chain goes on

    // An item has solved these pairs: they count like those of the player, but cost no move. The board forgets their
    // views, which are the caller's now.
    std::vector<std::shared_ptr<TileView>> takePairs(const std::vector<TilePairVO>& pairs);

    // The tiles that the goal didn't ask for burst into so many points each.
    void solveRemainingTiles(int scorePerTile, Callback<> onDone);

private:
    void gameField_touchHandler(TouchEvent& event);
    void gameModel_tilePairSolvedHandler(const TilePairVO& pair);
    void gameModel_tileSelectionModeChangedHandler();
    void selectedTile_stateChangeHandler();

    void tapTile(TileView& view);
    void tapFreeTile(TileModel& tile);
    void tapBlockedTile(TileView& view);
    void showLockedTileTutorial();
    void selectTile(TileModel* tile);
    std::vector<std::shared_ptr<TileView>> takeViews(const Tiles& tiles);

    // The magic wand takes all tiles of one face. It needs one that nothing covers; neighbours don't matter.
    bool isTileSolvableBySameTypeSolver(const TileModel& tile) const;
    void solveSameType(const TileModel& tile);

    // The free tile with the face of the selected one that an imprecise tap was meant for, or none.
    TileModel* checkForSamePatternTouches(Point touch) const;

    GameModel& _gameModel;
    GameScoreModel& _scoreModel;
    IInventoryModel* _inventory;
    ITutorialsController* _tutorials;
    GameSoundController _sounds;
    std::shared_ptr<GameField> _gameField;
    TileModel* _selectedTile = nullptr;
};
