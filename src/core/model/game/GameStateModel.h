#pragma once

#include "util/delegate/Delegate.h"
#include "util/enumNames.h"

#include <optional>

enum class GameStateType {
    INITIALIZING, // a level is being started
    RUNNING, // the player plays, and the time runs
    PAUSED, // a popup, an animation or the bonus phase is in front
    NOT_VISIBLE, // no game on the screen
};

template <>
inline constexpr auto enumNames<GameStateType> = std::to_array<std::string_view>(
    {"initializing", "running", "paused", "notVisible"});

// The state of the game on the screen. It outlives the single games.
class GameStateModel {
public:
    Delegate<> gameStateChangedDelegate;

    GameStateType gameState() const { return _gameState; }
    std::optional<GameStateType> previousState() const { return _previousState; }

    void setGameState(GameStateType gameState) {
        if (_gameState != gameState) {
            _previousState = _gameState;
            _gameState = gameState;
            gameStateChangedDelegate.call();
        }
    }

private:
    GameStateType _gameState = GameStateType::NOT_VISIBLE;
    std::optional<GameStateType> _previousState;
};
