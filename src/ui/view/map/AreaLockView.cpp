/*
 * Lays a loose grid of random clouds over an area and later drives them out to the sides. The
 * _clouds list holds those that still cover it; opening empties the list at once, while the
 * parting clouds live on as children until their tweens end. Closing again therefore builds a new
 * cover and drops any stragglers.
 */
#include "view/map/AreaLockView.h"

#include "runtime/Numbers.h"
#include "runtime/Random.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/map/MapCloud.h"

namespace {

constexpr int COLUMNS = 4;
constexpr int ROWS = 3;

struct Cover {
    Point padding;
    double shift; // at random, both ways together
    // Added to a scale of 1 after being multiplied by a random number: 0.5 makes a dense cloud
    // 1.425 and a light one 0.725.
    double scaleChange;
};
constexpr Cover DENSE{{95, 65}, 25, 0.85};
constexpr Cover LIGHT{{300, 250}, 55, -0.55};

} // namespace

void AreaLockView::closeWithClouds(bool dense) {
    if (!_clouds.empty() && _dense == dense) {
        return;
    }
    _dense = dense;
    const auto& [padding, shift, scaleChange] = dense ? DENSE : LIGHT;
    IRandom& random = single<IRandom>();
    // Odd columns sit half a step lower, so the rows span 2.5 steps and the lowest cloud ends
    // exactly one padding above the bottom, before its random shift.
    const Point step{(width() - 2 * padding.x) / (COLUMNS - 1), (height() - 2 * padding.y) / (ROWS - 0.5)};
    removeChildren();
    _clouds.clear();
    for (int row = 0; row < ROWS; ++row) {
        for (int column = 0; column < COLUMNS; ++column) {
            const auto cloud = MapCloud::createRandom(1 + scaleChange * random.next());
            cloud->setPivotX(half(cloud->width()));
            cloud->setPivotY(half(cloud->height()));
            const double y = padding.y + step.y * (row + (column % 2) * 0.5);
            cloud->setPosition(
                padding.x + step.x * column + shift * (random.next() - 0.5), y + shift * (random.next() - 0.5));
            addChild(cloud);
            _clouds.push_back(cloud);
        }
    }
}

void AreaLockView::openClouds() {
    IRandom& random = single<IRandom>();
    // Each pass removes one cloud in random order, so the loop ends, and the last of 12 sets off
    // after 0.385 seconds.
    for (double delay = 0; !_clouds.empty(); delay += 0.035) {
        const auto next = _clouds.begin() + static_cast<std::ptrdiff_t>(random.index(_clouds.size()));
        MapCloud& cloud = **next;
        // Leaves by the nearer side, to just beyond the edge.
        const double x = cloud.x() < width() / 2 ? -cloud.width() / 2 : width() + cloud.width() / 2;
        const auto end = [&cloud] { cloud.removeFromParent(); };
        tween(cloud, {{X, x}}, 1, {.delay = delay, .curve = "easeInQuad", .onDone = {cloud.lifetime(), end}});
        _clouds.erase(next);
    }
}
