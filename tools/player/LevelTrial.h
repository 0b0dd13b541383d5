#pragma once

#include "player/playLevel.h"

#include <string>
#include <vector>

struct LevelDefinition;

// How three players made of code get on with a level: a casual one, who often takes just any pair and makes more
// mistakes, a careful one, and one who is as unhurried as many people are.
struct LevelTrial {
    using Games = std::vector<PlayedGame>;

    LevelTrial(const LevelDefinition& level, JsonView puzzle, const GameConfig& config, int games, IRandom& random);

    Games casual;
    Games careful;
    Games unhurried;
    int mostDealTries = 0;

    // What makes the level unfair, in words. None when it is fine.
    std::vector<std::string> faults;

    static Games won(const Games& games);
    static double shareOfWins(const Games& games);
};
