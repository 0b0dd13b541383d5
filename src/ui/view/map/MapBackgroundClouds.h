#pragma once

#include "view/map/MapParallaxLayer.h"

// Faint clouds that drift by behind the areas.
class MapBackgroundClouds : public MapParallaxLayer {
public:
    explicit MapBackgroundClouds(int areasCount);

    void draw() override;

protected:
    double rowHeight() const override { return 300; }
    double spacing() const override { return 60; }

private:
    void frameHandler(double seconds);
};
