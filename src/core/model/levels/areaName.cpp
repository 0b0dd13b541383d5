/*
 * Looks up an area's name in the loaded strings, and reports an index without one.
 */
#include "model/levels/areaName.h"

#include "assets/Assets.h"
#include "util/ErrorFactory.h"

std::string areaName(int areaIndex) {
    const CommonStrings& strings = Assets::strings().common;
    // The cast makes a negative index huge, so it fails too.
    if (static_cast<std::size_t>(areaIndex) >= strings.areas.size()) {
        ErrorFactory::reportError("AreaModel", "Area #", areaIndex + 1, "name not found!");
        return strings.unknown;
    }
    return strings.areas[areaIndex].name;
}
