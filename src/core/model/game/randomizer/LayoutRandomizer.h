#pragma once

#include "model/game/layout/LayoutModel.h"

#include <optional>

class IRandom;
class SimulatedBoard;

// Deals a layout so that it can be cleared. Rather than laying faces at random and testing, it plays the board in
// its head: it takes random pairs of free tiles, whatever they show, and the order in which they go tells which
// tiles belong together. Made for one deal.
class LayoutRandomizer {
public:
    LayoutRandomizer(LayoutModel& layout, IRandom& random) : _layout(layout), _random(random) {}

    // Gives the tiles new faces. Returns them in an order in which they can be taken, pair by pair.
    Tiles createLayout();

    // Moves the tiles that are left, with their faces. When lazy, it only brings one free pair together. False,
    // and nothing changes, when that can't help.
    bool randomize(bool lazy);
    bool canRandomize(bool lazy);

    int tries() const { return _tries; }

private:
    enum class Deal { NEW, RESHUFFLE, LAZY_RESHUFFLE };

    std::optional<Tiles> findPickUpOrder(Deal deal);
    Tiles takeSemiFixedPairs(SimulatedBoard& board) const;
    bool takePairs(SimulatedBoard& board, Tiles& order, bool onlyOne) const;

    LayoutModel& _layout;
    IRandom& _random;
    int _tries = 0;
};
