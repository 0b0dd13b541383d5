#pragma once

#include "model/game/layout/TilePositionVO.h"

#include <map>
#include <string>
#include <vector>

// The places of a board's tiles, layer by layer from the bottom up.
using Board = std::vector<TilePositionVO>;

// The lowest layers, by name. They are drawn in a text: a tile is [], and half of it is a blank.
std::map<std::string, Board> readSilhouettes(const std::string& path);

// How a layer lies on the one below it. No tile lies on a single other one: if these two came last and alike, nobody
// could take them.
enum class Stacking {
    STEPS, // on two neighbours of a row, but the ends of the rows stay bare
    WALLS, // on two neighbours of a row
    PYRAMID, // between the rows, on up to four tiles
};

// Puts further layers on a silhouette. The number of tiles is made even. Empty when there is no place for so many.
Board stackLayers(const Board& silhouette, int layers, Stacking stacking);
