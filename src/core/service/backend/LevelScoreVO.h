#pragma once

#include "runtime/JsonView.h"

// The player's best result in a level, as the server keeps it.
struct LevelScoreVO {
    int levelGlobalIndex;
    std::uint32_t points;
    std::uint32_t stars;
};

// From the `levels` of a reply, in their order. Of a level that is there twice, the last one counts.
std::vector<LevelScoreVO> readLevelScores(JsonView reply);

// By the levels' numbers, which the server counts from 1.
Json writeLevelScores(const std::vector<LevelScoreVO>& scores);
