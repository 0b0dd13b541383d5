/*
 * Loads the small pictures, previews and layouts of the areas up front, and swaps in large
 * pictures around the area being looked at. The swap writes into the Texture objects that areas
 * already shares out, so holders of these pointers need not ask again. Each large picture has its
 * own loader in _largeAreas, next to a copy of the small one that is put back later.
 */
#include "assets/MapAssetsBundle.h"

#include "util/sprintf.h"

#include <cstdlib>

namespace {

// As large as every area, however many pixels it has. None when its file is missing.
std::shared_ptr<Texture> areaTexture(const AssetsLoader& loader, const std::string& name) {
    const auto picture = loader.texture(name);
    return picture ? std::make_shared<Texture>(*picture, picture->pixels().width / AreaLayout::WIDTH) : nullptr;
}

} // namespace

MapTextures::MapTextures(AbstractAssetsBundle& bundle)
    : AssetsRecord(bundle, AssetsKind::TEXTURES, "map/textures/{TextureSet}/", {".png", ".xml"}), map_hud(bundle) {
    for (unsigned number = 1; number <= MapAssetsBundle::AREAS_COUNT; ++number) {
        bundle.addReference(
            AssetsKind::TEXTURES, util::sprintf("map/textures/{TextureSet}/areaSmall%02d.png", number));
        if (number > 1) {
            bundle.addReference(
                AssetsKind::TEXTURES, util::sprintf("map/textures/{TextureSet}/areaPreview%02d.png", number));
        }
    }
}

// With 2 neighbours, index 5 keeps 3 to 7 large. An index of -3 is more than 2 away from every
// area, so all the large ones go.
void MapTextures::lookAtArea(int index) {
    for (int i = 0; i < static_cast<int>(areas.size()); ++i) {
        if (std::abs(i - index) <= NEIGHBOURS) {
            loadLargeArea(i);
        } else if (const auto large = _largeAreas.extract(i)) {
            *areas[i] = large.mapped().small;
        }
    }
}

void MapTextures::fill(const AssetsLoader& loader) {
    AssetsRecord::fill(loader);
    for (unsigned number = 1; number <= MapAssetsBundle::AREAS_COUNT; ++number) {
        areas.push_back(areaTexture(loader, util::sprintf("areaSmall%02d", number)));
        // areaPreview01 was never queued, yet its place is kept so that both lists go by the same
        // index.
        areaPreviews.push_back(loader.texture(util::sprintf("areaPreview%02d", number)));
    }
}

void MapTextures::clear() {
    AssetsRecord::clear();
    _largeAreas.clear();
    areas.clear();
    areaPreviews.clear();
}

void MapTextures::loadLargeArea(int index) {
    // Without a small picture there is no object to write into, and an entry means that loading
    // has begun already.
    if (!areas[index] || _largeAreas.contains(index)) {
        return;
    }
    // Entries of a std::map do not move when others come or go, so the callback may hold this
    // reference.
    AssetsLoader& loader = _largeAreas.try_emplace(index, *areas[index]).first->second.loader;
    const std::string name = util::sprintf("area%02d", index + 1);
    loader.queueReference("map/textures/{TextureSet}/" + name + ".png");
    // Tied to the loader's lifetime, so that an area left early is not made large afterwards.
    loader.load({loader.lifetime(), [this, &loader, index, name](double) {
                     if (const auto large = areaTexture(loader, name)) {
                         *areas[index] = *large;
                     }
                 }});
}

MapAssetsBundle::MapAssetsBundle() : AbstractAssetsBundle("map", 25824793) {
    addReference(AssetsKind::FILES, "map/files/comingSoonClouds.json");
    for (unsigned number = 1; number <= AREAS_COUNT; ++number) {
        addReference(AssetsKind::FILES, util::sprintf("map/files/area%02d.json", number));
    }
}

void MapAssetsBundle::onLoaded(AssetsKind kind, const AssetsLoader& loader) {
    if (kind != AssetsKind::FILES) {
        return;
    }
    // Starts afresh, since a second load would append the areas again.
    layouts = {};
    for (unsigned number = 1; number <= AREAS_COUNT; ++number) {
        layouts.areaLayouts.push_back(AreaLayout::decode(loader.json(util::sprintf("area%02d", number))));
    }
    const JsonTree clouds = loader.json("comingSoonClouds");
    for (const JsonView& cloud : JsonView(clouds)["comingSoonClouds"].elements()) {
        layouts.comingSoonClouds.push_back(CloudLayout::decode(cloud));
    }
}
