#pragma once

#include "display/Rectangle.h"

namespace pugi {
class xml_node;
}
class Texture;

// The part of the page, in stage units, that an entry of its atlas or font names. Throws an Error when it lies beyond the
// page.
Rectangle readRegion(const pugi::xml_node& entry, const Texture& page);
