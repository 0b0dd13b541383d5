/*
 * Waits for the delay while the game runs, then shows a random one of the pairs that are free. A
 * solved pair, a new game state or a removed hint starts the wait again, but no wait runs while a
 * hint is shown. The layout is watched from its presentation until its completion.
 */
#include "model/game/layout/HintModel.h"

#include "model/game/GameModel.h"

HintModel::HintModel(GameModel& game, double delay, const GameWorld& world)
    : _game(game), _delay(delay), _world(world) {
    game.layoutPresentedDelegate.addFunction<&HintModel::game_layoutPresentedHandler>(this);
    game.layoutCompleteDelegate.addFunction<&HintModel::game_layoutCompleteHandler>(this);
    game.stateModel().gameStateChangedDelegate.addFunction<&HintModel::waitAgain>(this);
    game.tileSelectionModeChangedDelegate.addFunction<&HintModel::remove>(this);
}

void HintModel::remove() {
    // Must come before waitAgain(), which sets no timer while there is a hint.
    _hint.reset();
    hintRemovedDelegate.call();
    waitAgain();
}

void HintModel::game_layoutPresentedHandler() {
    // Lets go of the layout shown before, if there is one, so that its pairs no longer reach this
    // model.
    game_layoutCompleteHandler();
    _layout = &_game.currentLayout();
    _layout->tilePairSolvedDelegate.addFunction<&HintModel::layout_tilePairSolvedHandler>(this);
    waitAgain();
}

// The board's view takes the hint away together with the layout.
void HintModel::game_layoutCompleteHandler() {
    if (_layout) {
        _layout->tilePairSolvedDelegate.removeFunction<&HintModel::layout_tilePairSolvedHandler>(this);
        _layout = nullptr;
    }
    _hint.reset();
    _world.timers.cancel(_timer);
}

void HintModel::layout_tilePairSolvedHandler() {
    // A hint whose two tiles are still on the board stays when another pair is taken.
    if (_hint && (_hint->tile1->solved() || _hint->tile2->solved())) {
        remove();
    } else {
        waitAgain();
    }
}

void HintModel::timer_delayHandler() {
    _timer = {};
    // With no layout or no free pair nothing is shown, and no timer is set until the next event
    // calls waitAgain().
    const auto pairs = _layout ? _layout->getSolvablePairs() : std::vector<TilePairVO>();
    if (!pairs.empty()) {
        _hint = pairs[_world.random.index(pairs.size())];
        hintShowedDelegate.call(*_hint);
    }
}

void HintModel::waitAgain() {
    _world.timers.cancel(_timer);
    const bool looksForPairs = _game.stateModel().gameState() == GameStateType::RUNNING && !_game.tileSelectionMode();
    if (!_hint && _delay > 0 && looksForPairs) {
        _timer = _world.timers.once(Timers::Delay(_delay), Callback<>::to<&HintModel::timer_delayHandler>(this));
    }
}
