#pragma once

#include "display/Container.h"
#include "view/animations/GameAnimation.h"

class GameField;

// The tiles that are left on a board turn into gold and burst, one shortly after the other, each into points. Gold
// tiles just vanish.
class BonusTilesAnimation : public GameAnimation<Container> {
public:
    explicit BonusTilesAnimation(int scorePerTile) : _scorePerTile(scorePerTile) {}

    Delegate<> addScoreDelegate; // for each tile that bursts

    void play(GameField& field, Callback<> onDone);

private:
    void turnToGold(Container& tile);
    void burst(Container& tile);

    int _scorePerTile;
    std::vector<std::shared_ptr<Container>> _tiles; // in the order in which they burst
};
