#pragma once

#include "assets/AssetsRecord.h"
#include "skeleton/ArmatureFactory.h"

class Armature;

// The skeletal animation of one folder: a picture, what is where in it, and the skeleton.
class AbstractAnimation : public AssetField {
public:
    struct Source {
        std::string_view folder;
        std::string_view armature = {}; // when the skeleton has only one that matters
        std::string_view skeleton = folder;
        std::string_view files = folder; // how their names begin
    };

    AbstractAnimation(AssetsRecord& record, const Source& source);

    // A new one at each call; none when it is not loaded.
    std::shared_ptr<Armature> armature() const { return getArmatureByName(_armatureName); }
    std::shared_ptr<Armature> getArmatureByName(std::string_view name) const;

    bool isEmpty() const override { return !_factory; }
    void fill(const AssetsLoader& loader) override;
    void clear() override { _factory.reset(); }

private:
    std::string _armatureName;
    std::string _skeletonName;
    std::unique_ptr<ArmatureFactory> _factory;
};
