#pragma once

#include "display/Point.h"
#include "runtime/JsonView.h"

// Where things stand on the map, as the packaged layout files tell. Points are pixels of the area's picture. A file
// that lacks something needed is a fatal error that names it.

struct CloudLayout {
    unsigned cloudType; // the number of its picture
    std::int32_t x;
    std::int32_t y;
    bool flip = false;
    double scale = 1;

    static CloudLayout decode(const JsonView& source);
};

struct LevelLayout {
    Point pos;
    Point friendsOffset; // from the level's button to the friends who stand there
    std::vector<Point> dots = {}; // of the path that leads to this level

    static LevelLayout decode(const JsonView& source, Point dotOffset);
};

// A decoration that plays now and then.
struct MapAnimationConfig {
    std::string armatureName;
    std::int32_t order = 0;
    std::optional<std::pair<double, double>> delayRange = {}; // seconds
    double delay = 0;

    static MapAnimationConfig decode(const std::string& armatureName, const JsonView& source);
};

struct AreaLayout {
    static constexpr double WIDTH = 1536; // of every area's picture

    std::vector<LevelLayout> levels;
    Point gatePosition; // of the gate to the next area
    std::vector<CloudLayout> frontClouds;
    std::vector<MapAnimationConfig> animations; // in their order

    static AreaLayout decode(const JsonView& source);
};

struct MapLayout {
    std::vector<AreaLayout> areaLayouts;
    std::vector<CloudLayout> comingSoonClouds; // above the last area
};
