#pragma once

#include "runtime/JsonView.h"

struct GameConfig;
class IRandom;

// How a player made of code plays.
struct PlayerStyle {
    double care = 0.5; // how often it looks for the pair that helps most, from 0 to 1; else it takes any
    double secondsPerPair = 2.5;
    double paceSpread = 0; // by how much it is slower or faster from game to game: 0.2 means up to a fifth
    int pairsPerMistake = 5; // on average; a mistake breaks the chain
};

struct PlayedGame {
    enum End { WON, LIMIT_REACHED, ONLY_BY_BOOSTER, UNSOLVABLE };

    End end = WON;
    double points = 0; // of a won game with those of the bonus phase
    int stars = 0; // which only a trial counts
    double seconds = 0;
    int pairs = 0;
    int reshuffles = 0;
    int limitLeft = 0; // seconds or moves
};

// Deals the level of a puzzle file and plays it to its end. Accepts every reshuffle and what the score bar wins, and
// uses no boosters.
PlayedGame playLevel(JsonView level, const GameConfig& config, const PlayerStyle& style, IRandom& random);
