/*
 * Counts the points of a game and the chain of pairs that raises them. Every change of the score
 * goes through setScorePoints(), which tells the listeners even when the value is the same.
 */
#include "model/scores/GameScoreModel.h"

#include "model/game/layout/TilePairVO.h"
#include "runtime/Numbers.h"

void GameScoreModel::setScorePoints(double scorePoints) {
    _scorePoints = scorePoints;
    scoreChangedDelegate.call(*this);
}

void GameScoreModel::onTilePairSolved(const TilePairVO& pair) {
    // The pair counts before it is scored, so the second one already earns a bonus. Listeners of
    // the flawless mode are called before its points are added.
    ++_flawlessCount;
    if (_flawlessCount == 2) {
        flawlessModeDelegate.call(*this);
    }
    _lastScoreChange = toInt32(pointsForPair(pair));
    setScorePoints(_scorePoints + _lastScoreChange);
}

void GameScoreModel::onTilePairsSolved(const std::vector<TilePairVO>& pairs) {
    for (const TilePairVO& pair : pairs) {
        onTilePairSolved(pair);
    }
}

void GameScoreModel::onTilesRemoved(const Tiles& tiles) {
    // Goes from the back, and an odd tile at the front earns nothing: of five, 4 and 3 are scored,
    // then 2 and 1. The running chain's bonus applies to each pair.
    for (std::size_t i = tiles.size(); i >= 2; i -= 2) {
        setScorePoints(_scorePoints + pointsForPair({tiles[i - 1], tiles[i - 2]}));
    }
}

void GameScoreModel::addGoalImageSolvedPoints() { setScorePoints(_scorePoints + _config.scoreByGoalImage); }

void GameScoreModel::breakChain() {
    const bool broken = _flawlessCount > 0;
    // Cleared before the call, so listeners see an ended chain. A single pair is enough for them
    // to be called.
    _flawlessCount = 0;
    _lastScoreChange = 0;
    if (broken) {
        flawlessBrokenDelegate.call(*this);
    }
}

void GameScoreModel::reset() {
    _flawlessCount = 0;
    _lastScoreChange = 0;
    setScorePoints(0);
}

double GameScoreModel::pointsForPair(const TilePairVO& pair) const {
    const bool gold = pair.tile1->goal() && pair.tile2->goal();
    const double base = gold ? _config.scoreByGoalTiles : _config.scoreByPair;
    const double bonus = std::max(0, _flawlessCount - 1) * static_cast<double>(_config.flawlessBonus);
    // With a base of 100, a bonus of 50 and a multiplier of 3, the pairs bring 100, 150, 200, 250,
    // 300, and then 300 each.
    return std::min(base + bonus, _config.maxScoreByPairMultiplier * base);
}
