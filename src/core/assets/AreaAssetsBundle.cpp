/*
 * Keeps one area's background as the only texture reference of the bundle, and swaps that
 * reference when the area changes.
 */
#include "assets/AreaAssetsBundle.h"

#include "util/sprintf.h"

// The index starts at 0, so setting 1 is a change and adds the first reference.
AreaAssetsBundle::AreaAssetsBundle() : AbstractAssetsBundle("area", 13910771) { setAssetsSetIndex(1); }

void AreaAssetsBundle::setAssetsSetIndex(unsigned assetsSetIndex) {
    if (assetsSetIndex == _assetsSetIndex) {
        return;
    }
    unload();
    _assetsSetIndex = assetsSetIndex;
    clearReferences(AssetsKind::TEXTURES);
    // Area 3 gives "area/03/textures/{TextureSet}/background03.png". The folder of the size is
    // filled in only when the file is queued.
    addReference(AssetsKind::TEXTURES,
        util::sprintf("area/%02d/textures/{TextureSet}/%s.png", _assetsSetIndex, backgroundName()));
}

void AreaAssetsBundle::unload() {
    // A plain member and no field of the record, so clearing the records does not reach it.
    textures.background.reset();
    AbstractAssetsBundle::unload();
}

void AreaAssetsBundle::onLoaded(AssetsKind, const AssetsLoader& loader) {
    textures.background = loader.texture(backgroundName());
}

std::string AreaAssetsBundle::backgroundName() const { return util::sprintf("background%02d", _assetsSetIndex); }
