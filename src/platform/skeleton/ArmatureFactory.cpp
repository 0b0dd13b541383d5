/*
 * Looks up skeletons and atlases by name to build figures; adding under a known name replaces the
 * entry, while armatures built earlier keep what they hold.
 */
#include "skeleton/ArmatureFactory.h"

#include "skeleton/Armature.h"

void ArmatureFactory::addSkeleton(std::shared_ptr<const Skeleton> skeleton) {
    if (skeleton) {
        _skeletons[skeleton->name()] = std::move(skeleton);
    }
}

void ArmatureFactory::addAtlas(const std::string& name, std::shared_ptr<const TextureAtlas> atlas) {
    if (atlas) {
        _atlases[name] = std::move(atlas);
    }
}

std::shared_ptr<Armature> ArmatureFactory::build(
    std::string_view armature, std::string_view skeleton, std::string_view atlas) const {
    const auto skeletonFound = _skeletons.find(skeleton);
    const auto atlasFound = _atlases.find(atlas);
    if (skeletonFound == _skeletons.end() || atlasFound == _atlases.end()) {
        return nullptr;
    }
    const Skeleton::Armature* figure = skeletonFound->second->armature(armature);
    // The figure lives inside the skeleton, so the armature gets the shared skeleton along with
    // it.
    return figure ? create<Armature>(skeletonFound->second, *figure, *atlasFound->second) : nullptr;
}
