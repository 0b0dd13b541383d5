#pragma once

#include <memory>
#include <vector>

class SkeletonAnimationWrapper;
class TileView;

// How tiles leave the board. The views belong to the animation from its start on.
class TileSolveAnimation {
public:
    // One tile bursts shortly after the other. The score of the pair rises from the first, unless they are gold.
    static void start(const std::vector<std::shared_ptr<TileView>>& tiles, bool flawless, int score);

    // All at once, and without a score.
    static void startTogether(const std::vector<std::shared_ptr<TileView>>& tiles);

    // The burst alone, where the tile is. It plays once and vanishes, and until then the game stays with the board.
    static std::shared_ptr<SkeletonAnimationWrapper> createBurst(const TileView& tile, bool flawless = false);
};
