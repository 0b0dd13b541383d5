/*
 * Turns touches on the board into moves and keeps the model, the score and the tile views in step.
 * A tap goes first to a nearby tile that matches the selected one, then to the tile under the
 * finger, and ends as a selection, a solved pair, a use of the wand or a refusal. Views of solved
 * tiles are taken off the field and handed to an animation, so the board is free of them at once.
 * Touches arrive only between enableGamePlay() and disableGamePlay().
 */
#include "controller/game/GameFieldController.h"

#include "assets/Assets.h"
#include "display/TouchEvent.h"
#include "model/game/GameModel.h"
#include "model/game/layout/TileViewConfig.h"
#include "model/inventory/IInventoryModel.h"
#include "model/scores/GameScoreModel.h"
#include "util/log/Log.h"
#include "view/animations/tiles/BonusTilesAnimation.h"
#include "view/animations/tiles/SolveSameTypeBoosterFireworksAnimation.h"
#include "view/animations/tiles/TileShakeAnimation.h"
#include "view/animations/tiles/TileSolveAnimation.h"
#include "view/game/GameField.h"
#include "view/game/TileView.h"
#include "view/sound/SoundController.h"
#include "view/tutorials/ITutorialsController.h"
#include "view/tutorials/TutorialsTriggers.h"

#include <cmath>

GameFieldController::GameFieldController(
    GameModel& gameModel, GameScoreModel& scoreModel, IInventoryModel* inventory, ITutorialsController* tutorials)
    : _gameModel(gameModel), _scoreModel(scoreModel), _inventory(inventory), _tutorials(tutorials),
      _sounds(scoreModel), _gameField(create<GameField>(gameModel)) {
    gameModel.tilePairSolvedDelegate.addFunction<&GameFieldController::gameModel_tilePairSolvedHandler>(this);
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

// For pairs solved together: two pairs give four tiles, pair by pair. Their views leave the field
// here and belong to the caller, who animates them. Limit and score are told before the check for
// the end, which has to see both up to date.
std::vector<std::shared_ptr<TileView>> GameFieldController::takePairs(const std::vector<TilePairVO>& pairs) {
    Tiles tiles;
    for (const TilePairVO& pair : pairs) {
        tiles.insert(tiles.end(), {pair.tile1, pair.tile2});
    }
    auto views = takeViews(tiles);
    _gameModel.constraint().onTilesRemoved(tiles);
    _scoreModel.onTilePairsSolved(pairs);
    _gameModel.checkForGameEnd(); // at once: each second that is left brings points
    return views;
}

void GameFieldController::solveRemainingTiles(int scorePerTile, Callback<> onDone) {
    const auto animation = create<BonusTilesAnimation>(scorePerTile);
    const auto addScore = [this, scorePerTile] {
        _scoreModel.setScorePoints(_scoreModel.scorePoints() + scorePerTile);
    };
    // Bound to this controller's lifetime, so the animation can't add points after it is disposed.
    // At 50 points a tile, ten calls add 500.
    animation->addScoreDelegate.addFunction({lifetime(), addScore});
    animation->play(*_gameField, std::move(onDone));
}

void GameFieldController::gameField_touchHandler(TouchEvent& event) {
    event.stop();
    const Touch* touch = event.tap(*_gameField);
    if (!touch || (_gameModel.constraint().isConstraintFinished() && !_gameModel.tileSelectionMode())) {
        return; // without time or moves only an item that still acts can win
    }
    auto* view = dynamic_cast<TileView*>(touch->target().parent());
    // A near match goes before the tile under the finger, which forgives a tap that just misses.
    if (TileModel* meant = checkForSamePatternTouches(touch->position())) {
        // Where the finger went down and where it was lifted must mean the same tile. Otherwise
        // the tap is dropped and doesn't fall through to the tile below.
        if (meant == checkForSamePatternTouches(touch->startPosition())) {
            tapFreeTile(*meant);
        }
    } else if (view && touch->isOver(*view)) {
        tapTile(*view);
    }
}

void GameFieldController::gameModel_tilePairSolvedHandler(const TilePairVO& pair) {
    TileSolveAnimation::start(
        takeViews({pair.tile1, pair.tile2}), _scoreModel.isFlawless(), _scoreModel.lastScoreChange());
}

void GameFieldController::gameModel_tileSelectionModeChangedHandler() {
    if (_gameModel.tileSelectionMode()) {
        // The wand takes a whole pattern and needs no partner, so a tile selected before has no
        // part in it.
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
    const bool wandWaits = _gameModel.tileSelectionMode();
    // While the wand waits, only tiles it can take are accepted. A goal tile or a covered one is
    // refused like a blocked tile, and the wand goes on waiting.
    if (wandWaits && isTileSolvableBySameTypeSolver(tile)) {
        solveSameType(tile);
    } else if (!wandWaits && tile.solvable()) {
        tapFreeTile(tile);
    } else {
        tapBlockedTile(view);
    }
}

void GameFieldController::tapFreeTile(TileModel& tile) {
    // Kept in a local because solving the pair can clear _selectedTile through its state handler.
    TileModel* const previous = _selectedTile;
    // A second tap on the selected tile puts it down, and that costs the chain.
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
    // Picking a first tile is no mistake. Going from one pattern to another without a match is,
    // and breaks the chain.
    if (previous) {
        _scoreModel.breakChain();
    }
}

void GameFieldController::tapBlockedTile(TileView& view) {
    _sounds.playNotSolvableSound();
    deselectCurrentTile();
    TileShakeAnimation::start(view, *_gameField);
    _scoreModel.breakChain();
    showLockedTileTutorial();
}

void GameFieldController::showLockedTileTutorial() {
    if (!_tutorials || !_tutorials->hasActiveTutorial(TutorialsTriggers::LOCKED_TILE_CLICKED)) {
        return;
    }
    _gameModel.constraint().stopTimer();
    const auto goOn = [this] {
        // The state stays RUNNING during this tutorial, with only the timer stopped. If the game
        // was paused or finished in the meantime, the timer must stay off.
        if (_gameModel.stateModel().gameState() == GameStateType::RUNNING && !_gameModel.gameFinished()) {
            _gameModel.startGame();
        }
    };
    _tutorials->displayTutorial(TutorialsTriggers::LOCKED_TILE_CLICKED, {lifetime(), goOn});
}

// At most one tile is selected.
void GameFieldController::selectTile(TileModel* tile) {
    // The handler is removed before the old tile is deselected and added after the new one is
    // selected, so changes made here don't come back to selectedTile_stateChangeHandler().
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

std::vector<std::shared_ptr<TileView>> GameFieldController::takeViews(const Tiles& tiles) {
    // Fetched before the loop, as the field no longer has them once they are removed.
    auto views = _gameField->getTileViews(tiles);
    for (const TileModel* tile : tiles) {
        _gameField->removeTileView(*tile);
    }
    return views;
}

bool GameFieldController::isTileSolvableBySameTypeSolver(const TileModel& tile) const {
    const Tiles& above = _gameModel.currentLayout().getTileConnections(tile).tilesCoveringThisTile;
    // Only tiles on top count; a tile with none passes, and one with two above it passes when both
    // are solved.
    return !tile.goal() && std::ranges::all_of(above, &TileModel::solved);
}

// One wand is consumed however many tiles share the pattern, and none where there is no inventory.
void GameFieldController::solveSameType(const TileModel& tile) {
    constexpr auto WAND = InventoryItemType::SAME_TYPE_SOLVER_BOOSTER;
    if (_inventory) {
        _inventory->getInventoryItem(WAND)->consume();
    }
    _gameModel.boostersUsageModel().boosterUsed(WAND);

    LayoutModel& layout = _gameModel.currentLayout();
    // Collected before any of them changes its state, and used for the views, the limit and the
    // score alike. Four tiles are solved as two pairs.
    const Tiles tiles = layout.getTilesByPattern(tile.tilePattern());
    Log::d(this, "Applying Magic Wand Booster on Tile Pattern (", tile.tilePattern(),
        ") and Solved Tiles:", tiles.size());
    for (const TilePairVO& pair : LayoutModel::matchingPairs(tiles)) {
        layout.changeSolvedStateOfPair(true, pair);
    }
    const auto fireworks = create<SolveSameTypeBoosterFireworksAnimation>(takeViews(tiles), *_gameField);
    fireworks->start();
    SoundController::playSound(Assets::game().sounds.tilesFlyOutFromBoard_TouchedByMagicWand_01);
    _gameModel.constraint().onTilesRemoved(tiles);
    _scoreModel.onTilesRemoved(tiles);
    // Comes last and gives taps their usual meaning again.
    _gameModel.setTileSelectionMode(false);
}

TileModel* GameFieldController::checkForSamePatternTouches(Point touch) const {
    if (!_selectedTile || _gameModel.tileSelectionMode()) {
        return nullptr;
    }
    const Point point = _gameField->getTouchLocation(touch);
    // The reach is a little more than half the diagonal: a tile of 60 by 80 would have 50 from its
    // centre to a corner, and so a reach of 60.
    double nearest = 1.2 * std::hypot(TileViewConfig::TILE_WIDTH / 2.0, TileViewConfig::TILE_HEIGHT / 2.0);
    TileModel* meant = nullptr;
    for (TileModel* tile : _gameModel.currentLayout().getSolvableTilesByPattern(_selectedTile->tilePattern())) {
        // The selected tile is passed over, so a tap on it still reaches tapTile() and puts it
        // down.
        const auto view = tile == _selectedTile ? nullptr : _gameField->getTileView(*tile);
        if (!view) {
            continue;
        }
        const Point way = view->getViewCenterPosition() - point;
        const double distance = std::hypot(way.x, way.y);
        // The reach shrinks to the best distance so far: with tiles at 40, 25 and 30, the one at
        // 25 wins. At equal distance the later one does.
        if (distance <= nearest) {
            nearest = distance;
            meant = tile;
        }
    }
    return meant;
}
