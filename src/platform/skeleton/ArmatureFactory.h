#pragma once

#include <map>
#include <memory>
#include <string>

class Armature;
class Skeleton;
class TextureAtlas;

// Builds armatures from skeletons and atlases, which it shares with others.
class ArmatureFactory {
public:
    // Known by its own name. What is missing adds nothing.
    void addSkeleton(std::shared_ptr<const Skeleton> skeleton);
    void addAtlas(const std::string& name, std::shared_ptr<const TextureAtlas> atlas);

    // A new armature each time; none when one of the names is unknown.
    std::shared_ptr<Armature> build(
        std::string_view armature, std::string_view skeleton, std::string_view atlas) const;

private:
    std::map<std::string, std::shared_ptr<const Skeleton>, std::less<>> _skeletons;
    std::map<std::string, std::shared_ptr<const TextureAtlas>, std::less<>> _atlases;
};
