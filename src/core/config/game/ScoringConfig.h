#pragma once

#include "config/game/ScoreProgressRewardVO.h"

// The points that matches earn while a level is played.
struct ScoringConfig {
    std::uint32_t scoreByPair = 10;
    std::uint32_t scoreByGoalTiles = 100; // a pair of gold tiles
    std::uint32_t scoreByGoalImage = 150;
    std::uint32_t flawlessBonus = 5; // for each earlier pair of the chain
    double maxScoreByPairMultiplier = 10; // no pair is worth more than so many times its base
    std::vector<ScoreProgressRewardVO> scoreProgressRewards;
};
