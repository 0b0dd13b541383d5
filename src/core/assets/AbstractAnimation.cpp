/*
 * Registers the three files of an animation with the bundle, and turns them into a factory once
 * they are loaded. Armatures are then built from that factory on request.
 */
#include "assets/AbstractAnimation.h"

#include "assets/AbstractAssetsBundle.h"
#include "skeleton/Armature.h"

AbstractAnimation::AbstractAnimation(AssetsRecord& record, const Source& source)
    : AssetField(record, source.folder, source.files), _armatureName(source.armature),
      _skeletonName(source.skeleton) {
    // With the record's folder "x/", folder "a" and files "b", the picture is "x/a/b_texture.png".
    const std::string path = record._folder + std::string(source.folder) + "/" + file();
    for (const char* ending : {"_texture.png", "_texture.xml", "_skeleton.xml"}) {
        record._bundle.addReference(record._kind, path + ending);
    }
}

std::shared_ptr<Armature> AbstractAnimation::getArmatureByName(std::string_view name) const {
    return _factory ? _factory->build(name, _skeletonName, file()) : nullptr;
}

void AbstractAnimation::fill(const AssetsLoader& loader) {
    const auto atlas = loader.atlas(file() + "_texture");
    const auto skeleton = loader.skeleton(file() + "_skeleton");
    // Dropped first, so that a failed filling leaves the field empty instead of keeping the old
    // factory. A skeleton under another name than expected counts as failed too, and the record
    // then reports the field.
    _factory.reset();
    if (atlas && skeleton && skeleton->name() == _skeletonName) {
        _factory = std::make_unique<ArmatureFactory>();
        _factory->addAtlas(file(), atlas);
        _factory->addSkeleton(skeleton);
    }
}
