/*
 * Reads a rectangle in pixels from an entry's attributes, checks it against the page and converts
 * it to stage units.
 */
#include "display/readRegion.h"

#include "display/Texture.h"
#include "runtime/Error.h"

#include <pugixml.hpp>

Rectangle readRegion(const pugi::xml_node& entry, const Texture& page) {
    const auto pixels = [&entry](const char* name) { return entry.attribute(name).as_double(); };
    const Rectangle region{pixels("x"), pixels("y"), pixels("width"), pixels("height")};
    const bool isWithin = region.x >= 0 && region.y >= 0 && region.width >= 0 && region.height >= 0 &&
                          region.right() <= page.pixels().width && region.bottom() <= page.pixels().height;
    if (!isWithin) { // also with what is no number
        throw Error(std::string("Beyond its picture: ") + entry.name());
    }
    // The check compares pixels, so it comes before scaling. At a scale factor of 2, 64 pixels
    // become 32 units.
    const double scale = 1 / page.scaleFactor();
    return {region.x * scale, region.y * scale, region.width * scale, region.height * scale};
}
