#include "controller/game/GameFieldController.h"

#include "display/TouchEvent.h"
#include "model/game/GameModel.h"
#include "model/game/layout/TileViewConfig.h"
#include "model/scores/GameScoreModel.h"
#include "util/log/Log.h"
#include "view/animations/tiles/TileShakeAnimation.h"
#include "view/animations/tiles/TileSolveAnimation.h"
#include "view/game/GameField.h"
#include "view/game/TileView.h"

#include <cmath>

GameFieldController::GameFieldController(GameModel& gameModel, GameScoreModel& scoreModel)
    : _gameModel(gameModel), _scoreModel(scoreModel), _sounds(scoreModel), _gameField(create<GameField>(gameModel)) {
    gameModel.tilePairSolvedDelegate.addFunction<&GameFieldController::gameModel_tilePairSolvedHandler>(this);
    gameModel.tilePairAddedDelegate.addFunction<&GameFieldController::gameModel_tilePairAddedHandler>(this);
    gameModel.tileSelectionModeChangedDelegate
        .addFunction<&GameFieldController::gameModel_tileSelectionModeChangedHandler>(this);
}

void GameFieldController::enableGamePlay() {
    _gameField->touchSignal().addFunction<&GameFieldController::gameField_touchHandler>(this);
}

void GameFieldController::disableGamePlay() {
    _gameField->touchSignal().removeFunction<&GameFieldController::gameField_touchHandler>(this);
}

void GameFieldController::showCurrentLayout(bool isBlockedTilesAssistRequired, Callback<> onShown) {
    clearGameField();
    _gameField->showCurrentLayout(isBlockedTilesAssistRequired, std::move(onShown));
}

void GameFieldController::clearGameField() {
    _gameField->clear();
    deselectCurrentTile();
}

void GameFieldController::deselectCurrentTile() {
    if (_selectedTile) {
        selectTile(nullptr);
    }
}

void GameFieldController::gameField_touchHandler(TouchEvent& event) {
    event.stop();
    const Touch* touch = event.touch(*_gameField, TouchPhase::ENDED);
    if (!touch) {
        return;
    }
    if (TileModel* meant = checkForSamePatternTouches(*touch)) {
        tapFreeTile(*meant);
    } else if (auto* view = dynamic_cast<TileView*>(touch->target().parent())) {
        tapTile(*view);
    }
}

void GameFieldController::gameModel_tilePairSolvedHandler(const TilePairVO& pair) {
    const auto views = _gameField->getTileViews({pair.tile1, pair.tile2});
    _gameField->removeTileView(*pair.tile1);
    _gameField->removeTileView(*pair.tile2);
    TileSolveAnimation::start(views, _scoreModel.isFlawless(), _scoreModel.lastScoreChange());
}

void GameFieldController::gameModel_tilePairAddedHandler(const TilePairVO& pair) {
    _gameField->addTiles({pair.tile1, pair.tile2}, true);
}

void GameFieldController::gameModel_tileSelectionModeChangedHandler() {
    if (_gameModel.tileSelectionMode()) {
        deselectCurrentTile();
    }
}

// A booster may take, move or re-face the selected tile, which then is no longer selected.
void GameFieldController::selectedTile_stateChangeHandler() {
    if (_selectedTile && !_selectedTile->selected()) {
        selectTile(nullptr);
    }
}

void GameFieldController::tapTile(TileView& view) {
    TileModel& tile = view.tileModel();
    if (tile.solved()) {
        return; // it is flying off
    }
    if (tile.solvable() && !_gameModel.tileSelectionMode()) {
        tapFreeTile(tile);
    } else {
        tapBlockedTile(view);
    }
}

void GameFieldController::tapFreeTile(TileModel& tile) {
    TileModel* const previous = _selectedTile;
    if (previous == &tile) {
        selectTile(nullptr);
        _scoreModel.breakChain();
        return;
    }
    _sounds.playTileTappedSound();
    if (previous && previous->tilePattern() == tile.tilePattern()) {
        Log::d(this, "Tile Pair Solved by user :", tile.tilePattern());
        _gameModel.solveTilePair({&tile, previous});
        _sounds.playSolvedSound();
        return;
    }
    selectTile(&tile);
    if (previous) {
        _scoreModel.breakChain();
    }
}

void GameFieldController::tapBlockedTile(TileView& view) {
    _sounds.playNotSolvableSound();
    deselectCurrentTile();
    TileShakeAnimation::start(view, *_gameField);
    _scoreModel.breakChain();
}

// At most one tile is selected.
void GameFieldController::selectTile(TileModel* tile) {
    if (TileModel* const previous = std::exchange(_selectedTile, tile)) {
        previous->tileStateChangeDelegate.removeFunction<&GameFieldController::selectedTile_stateChangeHandler>(this);
        previous->setSelected(false);
    }
    if (tile) {
        tile->setSelected(true);
        tile->tileStateChangeDelegate.addFunction<&GameFieldController::selectedTile_stateChangeHandler>(this);
    }
    _gameField->sortDisplayObjects();
}

TileModel* GameFieldController::checkForSamePatternTouches(const Touch& touch) const {
    if (!_selectedTile || _gameModel.tileSelectionMode()) {
        return nullptr;
    }
    const Point point = _gameField->getTouchLocation(touch);
    double nearest = 1.2 * std::hypot(TileViewConfig::TILE_WIDTH / 2.0, TileViewConfig::TILE_HEIGHT / 2.0);
    TileModel* meant = nullptr;
    for (TileModel* tile : _gameModel.currentLayout().getSolvableTilesByPattern(_selectedTile->tilePattern())) {
        const auto view = tile == _selectedTile ? nullptr : _gameField->getTileView(*tile);
        if (!view) {
            continue;
        }
        const Point way = view->getViewCenterPosition() - point;
        const double distance = std::hypot(way.x, way.y);
        if (distance <= nearest) {
            nearest = distance;
            meant = tile;
        }
    }
    return meant;
}
