#pragma once

#include "model/game/level/tile/TilePositionVO.h"

#include <map>
#include <string>
#include <vector>

// The places of a board's tiles, layer by layer from the bottom up.
using Board = std::vector<TilePositionVO>;

// The lowest layers, by name. They are drawn in a text: a tile is [], and half of it is a blank.
std::map<std::string, Board> readSilhouettes(const std::string& path);

enum class Stacking {
    TERRACES, // tile upon tile, without the ends of each row
    WALLS, // tile upon tile
    PYRAMID, // each tile lies on several others
};

// Puts further layers on a silhouette. The number of tiles is made even. Empty when there is no place for so many.
Board stackLayers(const Board& silhouette, int layers, Stacking stacking);
