#pragma once

#include <compare>

class DisplayObject;

// Where something lies on the board, from the bottom up; the first difference decides.
struct GamefieldSortKey {
    int priority; // above all layers, such as the selected tile
    int layer;
    int layerPriority; // pictures, then tiles, then what marks them
    int diagonal; // further down or right covers its neighbours

    auto operator<=>(const GamefieldSortKey&) const = default;
};

// Something that the board draws in the order of these keys.
class IGamefieldSortable {
public:
    virtual ~IGamefieldSortable() = default;

    virtual GamefieldSortKey sortKey() const = 0;
    virtual DisplayObject& displayObject() = 0;
};
