#pragma once

#include "display/DisplayObject.h"
#include "skeleton/Skeleton.h"

#include <array>

class Texture;
class TextureAtlas;

// A figure that plays animations. It moves only while it is on the SkeletonClock.
class Armature : public DisplayObject {
public:
    // Pictures that the atlas lacks are not drawn.
    Armature(std::shared_ptr<const Skeleton> skeleton, const Skeleton::Armature& figure, const TextureAtlas& atlas);

    // Stands still at a time of an animation, or at a part of it, where 1 is the last moment.
    void gotoAndStop(std::string_view animation, double seconds);
    void gotoAndStopAt(std::string_view animation, double part);

    // So many times, or without end if it is 0, or as often as the animation tells. What is not there is over at once.
    void play(std::string_view animation, std::optional<int> plays = {});

    // All plays are over, and the last pose stays. It comes once for each call of play().
    Signal<> completedSignal;

    void advance(double seconds);

    // In art units. Where the skeleton tells a size, it holds for all poses.
    double width() const override;
    void setWidth(double width) override;
    double height() const override;
    void setHeight(double height) override;

    Rectangle boundsAfter(const Matrix& transform) const override;
    DisplayObject* hitTest(Point point) override;
    void render(Renderer& renderer, const Matrix& transform, double alpha) const override;

protected:
    void onDispose() override;

private:
    struct PartPose {
        std::array<double, Skeleton::PROPERTY_COUNT> values;
        Matrix transform; // to the armature
        double alpha;

        double value(Skeleton::Property property) const { return values[static_cast<std::size_t>(property)]; }
    };

    void start(std::string_view animation);
    void show(double time);
    const std::vector<PartPose>& pose() const;
    // None for a part that shows no picture.
    const Texture* textureOf(const PartPose& part) const;
    Rectangle boxOf(const PartPose& part) const;

    std::shared_ptr<const Skeleton> _skeleton;
    const Skeleton::Armature& _figure;
    std::vector<std::shared_ptr<Texture>> _textures; // of the skeleton's pictures
    const Skeleton::Animation* _animation;
    double _shownTime = 0; // in the animation
    double _time = 0; // since the start of the first play
    int _plays = 1;
    bool _playing = false;
    mutable std::vector<PartPose> _pose;
    mutable bool _poseValid = false;
};
