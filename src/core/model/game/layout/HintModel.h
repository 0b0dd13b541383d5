#pragma once

#include "model/game/layout/TilePairVO.h"
#include "runtime/Disposable.h"
#include "runtime/Timers.h"

#include <optional>

class GameModel;
class LayoutModel;
struct GameWorld;

// Points at a pair that can be taken when the player has found none for a while. The wand wants a tile, not a pair.
class HintModel : public Disposable {
public:
    // The delay is in milliseconds; 0 gives no hints.
    HintModel(GameModel& game, double delay, const GameWorld& world);

    TilePairDelegate hintShowedDelegate;
    Delegate<> hintRemovedDelegate;

    // Takes the hint away. The next one comes after the whole delay.
    void remove();

private:
    void game_layoutPresentedHandler();
    void game_layoutCompleteHandler();
    void layout_tilePairSolvedHandler();
    void timer_delayHandler();
    void waitAgain();

    GameModel& _game;
    double _delay;
    const GameWorld& _world;
    TimerId _timer;
    LayoutModel* _layout = nullptr; // the one on the screen
    std::optional<TilePairVO> _hint;
};
