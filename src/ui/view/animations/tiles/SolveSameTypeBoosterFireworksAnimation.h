#pragma once

#include "display/Container.h"
#include "view/animations/GameAnimation.h"

class GameField;
class TileView;

// The magic wand's tiles line up in the middle of the board and burst one after the other. The animation is a
// container of its own over the board, which it leaves at the end.
class SolveSameTypeBoosterFireworksAnimation : public GameAnimation<Container> {
public:
    // The field has forgotten the views already.
    SolveSameTypeBoosterFireworksAnimation(std::vector<std::shared_ptr<TileView>> tiles, GameField& field);

    void start();

private:
    void burstTiles();

    std::vector<std::shared_ptr<TileView>> _tiles;
    GameField& _field;
};
