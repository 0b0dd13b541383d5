#pragma once

#include "model/game/PuzzleModel.h"

class GameScoreModel;

// How a game ended. It holds the live models, so read it before the level is played again.
class GameEndModel {
public:
    enum EndType {
        GAME_WIN,
        GAME_RETRY, // the goal was met with less than one star
        GAME_FAIL, // the time or the moves ran out
        GAME_FAIL_CANT_CONTINUE, // the player declined the booster that would free the board
        GAME_UNSOLVABLE, // no booster could
        GAME_LEAVE,
    };

    GameEndModel(EndType endType, std::shared_ptr<const PuzzleModel> puzzle, const GameScoreModel& score)
        : _endType(endType), _puzzle(std::move(puzzle)), _score(&score) {}

    EndType endType() const { return _endType; }
    const AbstractGoal& goal() const { return _puzzle->goal(); }
    const AbstractConstraintModel& constraint() const { return _puzzle->constraint(); }
    const GameScoreModel& score() const { return *_score; }

private:
    EndType _endType;
    std::shared_ptr<const PuzzleModel> _puzzle;
    const GameScoreModel* _score;
};
