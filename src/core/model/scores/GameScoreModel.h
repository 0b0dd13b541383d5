#pragma once

#include "config/game/ScoringConfig.h"
#include "model/game/layout/TileModel.h"

struct TilePairVO;

// The points of one running game. Pairs matched without a mistake in between form a chain, and every further pair
// of a chain is worth more.
class GameScoreModel {
public:
    explicit GameScoreModel(const ScoringConfig& config) : _config(config) {}

    Delegate<const GameScoreModel&> scoreChangedDelegate; // with every write
    Delegate<const GameScoreModel&> flawlessModeDelegate; // the chain has its second pair
    Delegate<const GameScoreModel&> flawlessBrokenDelegate;

    double scorePoints() const { return _scorePoints; }
    void setScorePoints(double scorePoints);

    int flawlessCount() const { return _flawlessCount; } // pairs of the running chain
    bool isFlawless() const { return _flawlessCount >= 2; }
    int lastScoreChange() const { return _lastScoreChange; } // the points of its last pair

    // Pairs of the player, and of the boosters that take pairs.
    void onTilePairSolved(const TilePairVO& pair);
    void onTilePairsSolved(const std::vector<TilePairVO>& pairs);
    // Tiles of one face that a booster takes two by two: they are scored, but the chain stays as it is.
    void onTilesRemoved(const Tiles& tiles);
    void addGoalImageSolvedPoints();

    void breakChain();
    void reset();

private:
    double pointsForPair(const TilePairVO& pair) const;

    ScoringConfig _config;
    double _scorePoints = 0;
    int _flawlessCount = 0;
    int _lastScoreChange = 0;
};
