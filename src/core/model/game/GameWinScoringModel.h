#pragma once

#include <cstdint>

// The points of a won game beside the player's best ones before it.
struct GameWinScoringModel {
    std::uint32_t oldHighScore = 0;
    std::uint32_t currentScore = 0;

    bool isNewHighScore() const { return currentScore > oldHighScore; }
};
