/*
 * Raises points and stars independently, and calls the delegate once when at least one of them has
 * grown.
 */
#include "model/scores/PlayerHighScoreModel.h"

#include <algorithm>

void PlayerHighScoreModel::setHighScore(std::uint32_t points, std::uint32_t stars) {
    if (points > _points || stars > _stars) {
        _points = std::max(_points, points);
        _stars = std::max(_stars, stars);
        changedDelegate.call(*this);
    }
}
