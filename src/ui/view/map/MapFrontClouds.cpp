/*
 * Builds rows of clouds from the map's layout, scales them to the width of the screen element, and
 * passes touches on to the clouds. The layer takes no touches itself, so touch() has to be called
 * with the point.
 */
#include "view/map/MapFrontClouds.h"

#include "runtime/Single.h"
#include "view/map/AreaView.h"
#include "view/map/MapCloud.h"
#include "view/support/DebugObjectMover.h"

#include <cmath>

MapFrontClouds::MapFrontClouds(const MapLayout& layout, int areasCount) {
    addClouds(layout.comingSoonClouds);
    // Rows run from top to bottom, and the first area lies lowest, so it is added last.
    for (int area = areasCount - 1; area >= 0; --area) {
        addClouds(layout.areaLayouts.at(area).frontClouds);
    }
}

void MapFrontClouds::touch(Point position) {
    for (const auto& row : children()) {
        if (row->visible()) {
            for (const auto& child : static_cast<Container&>(*row).children()) {
                auto& cloud = static_cast<MapCloud&>(*child);
                // The point is turned into the cloud's own coordinates, which accounts for the
                // row's scale and scrolling. Clouds that overlap all give way.
                if (Rectangle{0, 0, cloud.width(), cloud.height()}.contains(cloud.globalToLocal(position))) {
                    cloud.squash();
#ifdef EMBER_MOVE_CLOUDS
                    const int index = static_cast<Container&>(*row).childIndex(cloud);
                    single<DebugObjectMover>().attachObject(cloud, "Cloud #" + std::to_string(index));
#endif
                }
            }
        }
    }
}

void MapFrontClouds::draw() {
    for (const auto& row : children()) {
        row->setScale(width() / AreaView::WIDTH); // the layout is made for this width
    }
    MapParallaxLayer::draw();
}

// It grows with the width just as the rows' scale does, so clouds and areas keep their
// proportions.
double MapFrontClouds::rowHeight() const { return std::floor(width() / AreaView::ASPECT_RATIO); }

void MapFrontClouds::addClouds(const std::vector<CloudLayout>& clouds) {
    const auto row = create<Container>();
    for (const CloudLayout& cloud : clouds) {
        row->addChild(create<MapCloud>(cloud));
    }
    addRow(row);
}
