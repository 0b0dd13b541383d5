#pragma once

#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/game/IGamefieldSortable.h"

class TileView;

// The glow over a tile that the game points at. It goes with the tile.
class TileHintVegasAnimation : public SkeletonAnimationWrapper, public IGamefieldSortable {
public:
    explicit TileHintVegasAnimation(TileView& tile);

    // Both tiles of a pair play their sound.
    void start();
    void remove() { removeFromParent(); }

    GamefieldSortKey sortKey() const override { return _sortKey; }
    DisplayObject& displayObject() override { return *this; }

private:
    GamefieldSortKey _sortKey;
};
