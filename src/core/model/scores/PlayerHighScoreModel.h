#pragma once

#include "runtime/Disposable.h"
#include "util/delegate/Delegate.h"

#include <cstdint>

class LevelId;

// The player's best points and the most stars that he has won in a level. They may come from different games.
class PlayerHighScoreModel : public Disposable {
public:
    explicit PlayerHighScoreModel(const LevelId& levelId) : _levelId(levelId) {}

    Delegate<const PlayerHighScoreModel&> changedDelegate;

    const LevelId& levelId() const { return _levelId; }
    std::uint32_t points() const { return _points; }
    std::uint32_t stars() const { return _stars; } // at most 3

    // Keeps what is better than before.
    void setHighScore(std::uint32_t points, std::uint32_t stars);

private:
    const LevelId& _levelId;
    std::uint32_t _points = 0;
    std::uint32_t _stars = 0;
};
