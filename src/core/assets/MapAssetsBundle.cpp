#include "assets/MapAssetsBundle.h"

#include "util/sprintf.h"

MapTextures::MapTextures(AbstractAssetsBundle& bundle)
    : AssetsRecord(bundle, AssetsKind::TEXTURES, "map/textures/{TextureSet}/", {".png", ".xml"}), map_hud(bundle) {
    for (unsigned number = 1; number <= MapAssetsBundle::AREAS_COUNT; ++number) {
        bundle.addReference(AssetsKind::TEXTURES, util::sprintf("map/textures/{TextureSet}/area%02d.png", number));
        if (number > 1) {
            bundle.addReference(
                AssetsKind::TEXTURES, util::sprintf("map/textures/{TextureSet}/areaPreview%02d.png", number));
        }
    }
}

void MapTextures::fill(const AssetsLoader& loader) {
    AssetsRecord::fill(loader);
    for (unsigned number = 1; number <= MapAssetsBundle::AREAS_COUNT; ++number) {
        areas.push_back(loader.texture(util::sprintf("area%02d", number)));
        areaPreviews.push_back(loader.texture(util::sprintf("areaPreview%02d", number)));
    }
}

void MapTextures::clear() {
    AssetsRecord::clear();
    areas.clear();
    areaPreviews.clear();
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
    layouts = {};
    for (unsigned number = 1; number <= AREAS_COUNT; ++number) {
        layouts.areaLayouts.push_back(AreaLayout::decode(loader.json(util::sprintf("area%02d", number))));
    }
    const JsonTree clouds = loader.json("comingSoonClouds");
    for (const JsonView& cloud : JsonView(clouds)["comingSoonClouds"].elements()) {
        layouts.comingSoonClouds.push_back(CloudLayout::decode(cloud));
    }
}
