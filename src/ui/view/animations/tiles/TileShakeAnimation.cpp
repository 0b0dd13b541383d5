/*
 * Swings a blocked tile sideways at once and its neighbours a little later, each group with its
 * own pause between the steps.
 */
#include "view/animations/tiles/TileShakeAnimation.h"

#include "model/game/GameModel.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/game/GameField.h"
#include "view/game/TileView.h"

#include <cmath>

namespace {

constexpr double STEP_TIME = 0.05;

// Each step goes less far than the one before, and the last one ends where the tile belongs. The pause stands before
// every step.
void shake(TileView& tile, double seconds, double pause) {
    constexpr double LONGEST_WAY = 5;
    // The resting place is asked for, not read from the present x, so a shake that interrupts
    // another doesn't shift the tile.
    const double rest = tile.getViewPosition().x;
    removeTweens(tile);
    // 0.3 / 0.05 comes out just below 6 in floating point, and a plain cast would lose a step.
    const int steps = static_cast<int>(std::lround(seconds / STEP_TIME));
    for (int step = 1; step <= steps; ++step) {
        // With 10 steps the tile goes to -4.5, then +4, then -3.5 from its rest, and back to 0 in
        // the tenth.
        const double distance = LONGEST_WAY * (steps - step) / steps;
        tween(tile, {{X, rest + (step % 2 ? -distance : distance)}}, STEP_TIME,
            {.delay = step * pause + (step - 1) * STEP_TIME, .curve = "linear"});
    }
}

void shakeNeighbours(const Tiles& tiles, const GameField& field, double pause) {
    for (const TileModel* tile : tiles) {
        if (const auto view = field.getTileView(*tile)) {
            shake(*view, 0.3, pause);
        }
    }
}

} // namespace

void TileShakeAnimation::start(TileView& tile, const GameField& field) {
    const TileConnections& connections = field.gameModel().currentLayout().getTileConnections(tile.tileModel());
    shake(tile, 0.5, 0);
    // A pause of 0.1 starts the steps at 0.1, 0.25, 0.4 and so on.
    shakeNeighbours(connections.tilesBlockingFromLeft, field, 2 * STEP_TIME);
    shakeNeighbours(connections.tilesBlockingFromRight, field, STEP_TIME);
    shakeNeighbours(connections.tilesCoveringThisTile, field, STEP_TIME);
}
