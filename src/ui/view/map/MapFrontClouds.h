#pragma once

#include "assets/MapLayout.h"
#include "view/map/MapParallaxLayer.h"

// The clouds before the areas, from the one above the last area down to those of the first.
class MapFrontClouds : public MapParallaxLayer {
public:
    MapFrontClouds(const MapLayout& layout, int areasCount);

    // The clouds under the point, on the stage, give way.
    void touch(Point position);

    void draw() override;

protected:
    double rowHeight() const override;
    double spacing() const override { return 260; }

private:
    void addClouds(const std::vector<CloudLayout>& clouds);
};
