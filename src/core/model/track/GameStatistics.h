#pragma once

class GameEndModel;
class LevelId;

// What the player did in one game. A game that goes on after its end tells its whole sums again.
struct GameStatistics {
    const LevelId* level;
    bool won;
    int playedTime; // the part of the limit that was used, in its own unit: seconds or moves
    int gatheredPoints;
    int matchedTiles = 0; // in pairs
    int matchedGoldenTiles = 0;
    int freeAnimals = 0;
};

GameStatistics readGameStatistics(const GameEndModel& end, const LevelId& level);
