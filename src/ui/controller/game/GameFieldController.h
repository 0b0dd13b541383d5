#pragma once

#include "controller/game/GameSoundController.h"
#include "model/game/layout/TilePairVO.h"
#include "runtime/Callback.h"
#include "runtime/Disposable.h"

#include <memory>

class GameField;
class GameModel;
class TileModel;
class TileView;
class Touch;
class TouchEvent;

// Turns the player's taps on the board into selections, pairs and mistakes.
class GameFieldController : public Disposable {
public:
    // The models outlive the controller.
    GameFieldController(GameModel& gameModel, GameScoreModel& scoreModel);

    const std::shared_ptr<GameField>& view() const { return _gameField; }

    void enableGamePlay();
    void disableGamePlay(); // the selected tile stays selected

    void showCurrentLayout(bool isBlockedTilesAssistRequired, Callback<> onShown);
    void clearGameField();
    void deselectCurrentTile(); // the chain goes on

private:
    void gameField_touchHandler(TouchEvent& event);
    void gameModel_tilePairSolvedHandler(const TilePairVO& pair);
    void gameModel_tilePairAddedHandler(const TilePairVO& pair);
    void gameModel_tileSelectionModeChangedHandler();
    void selectedTile_stateChangeHandler();

    void tapTile(TileView& view);
    void tapFreeTile(TileModel& tile);
    void tapBlockedTile(TileView& view);
    void selectTile(TileModel* tile);
    // The free tile with the face of the selected one that an imprecise tap was meant for, or none.
    TileModel* checkForSamePatternTouches(const Touch& touch) const;

    GameModel& _gameModel;
    GameScoreModel& _scoreModel;
    GameSoundController _sounds;
    std::shared_ptr<GameField> _gameField;
    TileModel* _selectedTile = nullptr;
};
