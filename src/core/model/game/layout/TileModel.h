#pragma once

#include "model/game/layout/TilePositionVO.h"
#include "util/delegate/Delegate.h"

#include <string>
#include <vector>

enum class TileBehavior {
    PLAIN, // gets its face from the deal, and a reshuffle moves it
    FIXED, // keeps the face and the place that the puzzle file gives it
    GOAL, // a gold tile: fixed too, and without a face, so that any two of them match
};

// One tile of a board. It announces what a view must draw, and decides nothing itself. A tile that is taken off
// the board, moved or given another face is no longer selected.
class TileModel {
public:
    TileModel(int index, int id, const TilePositionVO& position);

    Delegate<> tileStateChangeDelegate; // its face, selection or free state has changed

    int index() const { return _index; } // its place in the layout's list of tiles
    int id() const { return _id; } // from the puzzle file

    const TilePositionVO& position() const { return _position; }
    int posx() const { return _position.posx; }
    int posy() const { return _position.posy; }
    int layer() const { return _position.layer; }
    void setPosition(const TilePositionVO& position);

    // The name of its picture. Two tiles match when their faces are equal.
    const std::string& tilePattern() const { return _tilePattern; }
    void setTilePattern(const std::string& tilePattern);

    bool selected() const { return _selected; }
    void setSelected(bool selected);

    bool solved() const { return _solved; } // taken off the board
    void setSolved(bool solved);

    bool solvable() const { return _solvable; } // free to be taken
    void setSolvable(bool solvable);

    bool fixed() const { return _tileBehavior != TileBehavior::PLAIN; }
    bool goal() const { return _tileBehavior == TileBehavior::GOAL; }
    void setTileBehavior(TileBehavior tileBehavior) { _tileBehavior = tileBehavior; }

private:
    const int _index;
    const int _id;
    TilePositionVO _position;
    std::string _tilePattern;
    TileBehavior _tileBehavior = TileBehavior::PLAIN;
    bool _selected = false;
    bool _solved = false;
    bool _solvable = false;
};

using Tiles = std::vector<TileModel*>;
