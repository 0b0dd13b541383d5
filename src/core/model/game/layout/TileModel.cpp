/*
 * Holds the state of one tile and calls tileStateChangeDelegate when its face, selection or free
 * flag really changes. A new position or solved state calls it only by ending a selection.
 */
#include "model/game/layout/TileModel.h"

TileModel::TileModel(int index, int id, const TilePositionVO& position)
    : _index(index), _id(id), _position(position) {}

void TileModel::setPosition(const TilePositionVO& position) {
    if (_position != position) {
        setSelected(false); // first, since its view comes to rest where the tile stands
        _position = position;
    }
}

void TileModel::setTilePattern(const std::string& tilePattern) {
    if (_tilePattern != tilePattern) {
        _tilePattern = tilePattern;
        // Set directly and not through setSelected(), so that listeners get one call for the new
        // face and not two.
        _selected = false;
        tileStateChangeDelegate.call();
    }
}

void TileModel::setSelected(bool selected) {
    if (_selected != selected) {
        _selected = selected;
        tileStateChangeDelegate.call();
    }
}

void TileModel::setSolved(bool solved) {
    _solved = solved;
    if (solved) {
        // A tile taken off the board does not stay selected; putting it back does not select it
        // again.
        setSelected(false);
    }
}

void TileModel::setSolvable(bool solvable) {
    if (_solvable != solvable) {
        _solvable = solvable;
        tileStateChangeDelegate.call();
    }
}
