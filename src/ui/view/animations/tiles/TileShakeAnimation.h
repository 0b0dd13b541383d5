#pragma once

class GameField;
class TileView;

// Shakes a tile that can't be taken, and with it the tiles that hold it back.
class TileShakeAnimation {
public:
    static void start(TileView& tile, const GameField& field);
};
