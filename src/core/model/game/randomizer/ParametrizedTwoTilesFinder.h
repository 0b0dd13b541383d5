#pragma once

#include "model/game/layout/TileModel.h"
#include "model/game/layout/TilePairVO.h"

class IRandom;

// Picks the two tiles that the dealer takes next. The complexity of a layout tells how far apart they may lie: up
// to 10 the second is among the nearest so many tenths of the others, above 10 among the farthest.
class ParametrizedTwoTilesFinder {
public:
    ParametrizedTwoTilesFinder(int complexity, IRandom& random);

    // Of two tiles or more.
    TilePairVO findRandomTwoTiles(Tiles candidates) const;

private:
    int _complexity;
    IRandom& _random;
};
