/*
 * Scatters clouds over rows and lets them drift to the left. The constructor only makes empty
 * rows; draw() throws out their clouds and puts in new random ones, so a redraw changes the
 * picture. The base class then places the rows and hides those out of sight, whose clouds stand
 * still.
 */
#include "view/map/MapBackgroundClouds.h"

#include "runtime/Random.h"
#include "view/map/MapCloud.h"

namespace {

constexpr int ROWS_FOR_AN_AREA = 3;
constexpr double DRIFT = 24; // units a second

} // namespace

MapBackgroundClouds::MapBackgroundClouds(int areasCount) {
    for (int i = 0; i < (areasCount + 1) * ROWS_FOR_AN_AREA; ++i) {
        addRow(create<Container>());
    }
    frameSignal().addFunction<&MapBackgroundClouds::frameHandler>(this);
}

// Each row has a cloud, and another one where there is room.
void MapBackgroundClouds::draw() {
    constexpr int COLUMNS = 6;
    IRandom& random = single<IRandom>();
    for (const auto& child : children()) {
        auto& row = static_cast<Container&>(*child);
        row.removeChildren();
        // It starts in one of the columns 1 to 5 and tries again three further on: 2 is joined by
        // 5, while 4 would need 7 and stays alone.
        for (std::size_t column = 1 + random.index(COLUMNS - 1); column < COLUMNS; column += 3) {
            const auto cloud = MapCloud::createRandom(0.5 + 0.3 * random.next(), random.next() < 0.5);
            const double center = width() / COLUMNS * (static_cast<double>(column) + 0.5);
            cloud->setPosition(center - cloud->width() / 2, (rowHeight() - cloud->height()) / 2);
            cloud->setAlpha(0.4);
            row.addChild(cloud);
        }
    }
    MapParallaxLayer::draw();
}

void MapBackgroundClouds::frameHandler(double seconds) {
    for (const auto& row : children()) {
        if (row->visible()) {
            for (const auto& cloud : static_cast<Container&>(*row).children()) {
                const double x = cloud->x() - DRIFT * seconds;
                // Once it is wholly past the left edge, it comes in again from the right one.
                cloud->setX(x < -cloud->width() ? width() : x);
            }
        }
    }
}
