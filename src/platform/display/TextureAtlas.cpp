/*
 * Cuts one page into named textures that share its pixels. The regions come from XML or from calls
 * of add, and lookups go through a sorted map. A page with another density must be in place before
 * regions are added, since they are scaled by it.
 */
#include "display/TextureAtlas.h"

#include "display/Texture.h"
#include "display/readRegion.h"
#include "runtime/Error.h"

#include <algorithm>
#include <pugixml.hpp>
#include <strings.h>

TextureAtlas::TextureAtlas(std::shared_ptr<Texture> page, std::string_view xml) : _page(std::move(page)) {
    pugi::xml_document document;
    const auto result = document.load_buffer(xml.data(), xml.size());
    const auto atlas = document.child("atlas");
    if (!result || !atlas) {
        throw Error(std::string("Broken texture atlas: ") + result.description());
    }
    // A missing attribute reads as 0 and leaves the page's own density. With 2, a region 50 wide
    // covers 100 pixels.
    if (const double pixelsPerUnit = atlas.attribute("pixelsPerUnit").as_double()) {
        _page = std::make_shared<Texture>(*_page, pixelsPerUnit);
    }
    for (const auto& picture : atlas.children("picture")) {
        const std::string name = picture.attribute("name").value();
        const Rectangle region = readRegion(picture, *_page);
        if (region.width == 0 || region.height == 0) {
            throw Error("A picture of an atlas has no size: " + name);
        }
        add(name, region);
    }
}

void TextureAtlas::add(const std::string& name, const Rectangle& region) {
    // A name that is given twice keeps the later region.
    _textures[name] = std::make_shared<Texture>(*_page, region);
}

std::shared_ptr<Texture> TextureAtlas::texture(std::string_view name) const {
    const auto found = _textures.find(name);
    return found == _textures.end() ? nullptr : found->second;
}

std::vector<std::string> TextureAtlas::names(std::string_view prefix) const {
    std::vector<std::string> names;
    // The map is sorted, so names with the prefix lie side by side, from lower_bound on.
    for (auto i = _textures.lower_bound(prefix); i != _textures.end() && i->first.starts_with(prefix); ++i) {
        names.push_back(i->first);
    }
    // Stable, so names that differ only in capitals keep the map's order: "Ab" before "ab".
    std::ranges::stable_sort(
        names, [](const auto& a, const auto& b) { return strcasecmp(a.c_str(), b.c_str()) < 0; });
    return names;
}
