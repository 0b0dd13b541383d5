#pragma once

#include "player/playLevel.h"

#include <array>
#include <string>
#include <vector>

struct LevelDefinition;

// How players made of code get on with a level. The quick one looks for good pairs and seldom errs; the unhurried and
// the slow one often take any pair, as many people do. The last two have all the time in the world and show what choices
// decide: one always takes any pair, the other the one that frees most.
struct LevelTrial {
    enum Player { QUICK, UNHURRIED, SLOW, CARELESS, CAREFUL, PLAYERS };
    using Games = std::vector<PlayedGame>;

    LevelTrial(const LevelDefinition& level, JsonView puzzle, const GameConfig& config, int games, IRandom& random);

    std::array<Games, PLAYERS> games;
    int mostDealTries = 0;

    // What makes the level unfair, in words. None when it is fine.
    std::vector<std::string> faults;

    // From 0 to 1.
    static double shareOfWins(const Games& games);
    static double shareWithStars(const Games& games, int stars);
    static double shareUnsolvable(const Games& games);
    static double shareOutOfMatches(const Games& games, int times = 1);
};
