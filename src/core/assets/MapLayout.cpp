/*
 * Decodes the JSON of an area's map layout into plain structs, from the top down: the area checks
 * the shape of its source, then hands each element to the level, cloud or animation decoder.
 * Required numbers pass through number(), whose error names the reader and the field, while
 * optional ones fall back to defaults. One offset, read from the area, is handed down to the
 * levels for their dots.
 */
#include "assets/MapLayout.h"

#include "util/ErrorFactory.h"

#include <algorithm>
#include <cmath>

namespace {

void require(bool fits, std::string_view reader, std::string_view argument, std::string_view expectation) {
    if (!fits) {
        ErrorFactory::throwWrongArgumentError(reader, argument, expectation);
    }
}

// A missing key and a NaN are refused alike, so callers can calculate with the result without
// another check.
double number(const JsonView& source, std::string_view key, std::string_view reader) {
    const double value = source[key].real();
    require(source[key].present() && !std::isnan(value), reader, "source." + std::string(key), "a number");
    return value;
}

Point decodePoint(const JsonView& source) {
    return {number(source, "x", "SerializablePoint"), number(source, "y", "SerializablePoint")};
}

} // namespace

CloudLayout CloudLayout::decode(const JsonView& source) {
    const double type = number(source, "cloudType", "CloudLayout");
    // Zero passes. The check keeps negative numbers away from the unsigned conversion below.
    require(type >= 0, "CloudLayout", "source.cloudType", "a positive number");
    // Scale is optional, so it doesn't go through number(): NaN becomes 1 below, while 0.5 stays
    // 0.5.
    const double scale = source["scale"].real();
    return {
        .cloudType = toUint32(type),
        .x = toInt32(number(source, "x", "CloudLayout")),
        .y = toInt32(number(source, "y", "CloudLayout")),
        .flip = source["flip"].isTrue(),
        .scale = std::isnan(scale) ? 1 : scale,
    };
}

LevelLayout LevelLayout::decode(const JsonView& source, Point dotOffset) {
    LevelLayout level{.pos = decodePoint(source["pos"]), .friendsOffset = decodePoint(source["friendsOffset"])};
    for (const JsonView& dot : source["dots"].elements()) {
        // Only the dots are shifted: (10, 20) with an offset of (5, -3) is kept as (15, 17), but
        // pos and friendsOffset stay as read.
        level.dots.push_back(decodePoint(dot) + dotOffset);
    }
    return level;
}

MapAnimationConfig MapAnimationConfig::decode(const std::string& armatureName, const JsonView& source) {
    MapAnimationConfig animation{.armatureName = armatureName, .order = source["order"].int32()};
    const auto range = source["delay"].elements();
    // A pair such as [3, 8] sets the range and leaves delay at 0, a plain number sets delay alone,
    // and anything else leaves both at their defaults.
    if (range.size() == 2) {
        animation.delayRange = {range[0].real(), range[1].real()};
    } else if (const double delay = source["delay"].real(); !std::isnan(delay)) {
        animation.delay = delay;
    }
    return animation;
}

AreaLayout AreaLayout::decode(const JsonView& source) {
    require(source.isObject(), "AreaLayout", "source", "an object");
    require(source["levels"].isList(), "AreaLayout", "source.levels", "an array");
    require(source["frontClouds"].isList(), "AreaLayout", "source.frontClouds", "an array");
    require(source["gatePosition"].truthy(), "AreaLayout", "source.gatePosition", "a point");
    number(source, "index", "AreaLayout"); // the place in the list is what counts

    AreaLayout area;
    area.gatePosition = decodePoint(source["gatePosition"]);
    const Point dotOffset = source["dotOffset"].truthy() ? decodePoint(source["dotOffset"]) : Point();
    for (const JsonView& level : source["levels"].elements()) {
        area.levels.push_back(LevelLayout::decode(level, dotOffset));
    }
    for (const JsonView& cloud : source["frontClouds"].elements()) {
        area.frontClouds.push_back(CloudLayout::decode(cloud));
    }
    for (const auto& [armatureName, animation] : source["animations"].members()) {
        area.animations.push_back(MapAnimationConfig::decode(armatureName, animation));
    }
    // Stable, so animations of equal order keep the sequence in which members() gave them.
    std::ranges::stable_sort(area.animations, {}, &MapAnimationConfig::order);
    return area;
}
