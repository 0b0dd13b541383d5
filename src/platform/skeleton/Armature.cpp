/*
 * Plays a skeleton's animations and draws the figure as textured quads. play(), gotoAndStop() and
 * advance() only choose a moment through show(), which marks the pose as stale; pose() computes it
 * when bounds, hit test or drawing next ask for it. start() comes before anything that reads the
 * duration, because it selects the animation. The figure is held by reference, and the shared
 * skeleton is kept beside it so that it stays alive.
 */
#include "skeleton/Armature.h"

#include "display/Renderer.h"
#include "display/Texture.h"
#include "display/TextureAtlas.h"
#include "runtime/Numbers.h"

#include <algorithm>
#include <cmath>

using Property = Skeleton::Property;

Armature::Armature(
    std::shared_ptr<const Skeleton> skeleton, const Skeleton::Armature& figure, const TextureAtlas& atlas)
    : _skeleton(std::move(skeleton)), _figure(figure), _pose(figure.parts.size()) {
    for (const Skeleton::Picture& picture : _skeleton->pictures()) {
        // One entry for each picture, even where the atlas has none, so that a picture's index
        // finds its texture.
        _textures.push_back(atlas.texture(picture.name));
    }
    start({});
}

void Armature::gotoAndStop(std::string_view animation, double seconds) {
    start(animation);
    _time = std::clamp(seconds, 0.0, _animation->duration);
    show(_time);
}

void Armature::gotoAndStopAt(std::string_view animation, double part) {
    // The duration below must be that of the named animation: part 0.5 of 1.5 seconds is 0.75.
    start(animation);
    gotoAndStop(animation, part * _animation->duration);
}

void Armature::play(std::string_view animation, std::optional<int> plays) {
    start(animation);
    _plays = plays.value_or(_plays);
    _playing = true;
    show(0);
}

void Armature::advance(double seconds) {
    if (!_playing) {
        return;
    }
    _time += seconds;
    const double duration = _animation->duration;
    // The end shows the duration itself, as fmod would turn it into 0, the first pose. With 2
    // plays of 1.5 seconds, a time of 3.1 is past 3 and shows 1.5; an endless animation would show
    // 0.1.
    if (_plays > 0 && _time >= _plays * duration) {
        show(duration);
        // Cleared before the signal, so that a listener may call play() again and the new play
        // goes on.
        _playing = false;
        const auto stay = shared_from_this(); // a listener may let go of us
        completedSignal.call();
    } else if (duration > 0) {
        show(std::fmod(_time, duration));
    }
}

double Armature::width() const {
    return _figure.width ? *_figure.width * std::fabs(scaleX()) : DisplayObject::width();
}

void Armature::setWidth(double width) {
    if (_figure.width) {
        // The sign of the scale survives, so a mirrored figure stays mirrored: 105 on a width of
        // 210 at scale -1 gives -0.5.
        setScaleX(std::copysign(width / *_figure.width, scaleX()));
    } else {
        DisplayObject::setWidth(width);
    }
}

double Armature::height() const {
    return _figure.height ? *_figure.height * std::fabs(scaleY()) : DisplayObject::height();
}

void Armature::setHeight(double height) {
    if (_figure.height) {
        setScaleY(std::copysign(height / *_figure.height, scaleY()));
    } else {
        DisplayObject::setHeight(height);
    }
}

Rectangle Armature::boundsAfter(const Matrix& transform) const {
    // With no picture shown, the result is this empty rectangle at the figure's origin.
    Rectangle bounds{transform.tx, transform.ty, 0, 0};
    for (const PartPose& part : pose()) {
        if (textureOf(part)) {
            bounds = bounds.united((transform * part.transform).apply(boxOf(part)));
        }
    }
    return bounds;
}

DisplayObject* Armature::hitTest(Point point) { return boundsAfter({}).contains(point) ? this : nullptr; }

void Armature::render(Renderer& renderer, const Matrix& transform, double alpha) const {
    for (const PartPose& part : pose()) {
        const Texture* texture = textureOf(part);
        if (texture && part.alpha > 0) {
            const std::uint32_t tint = toUint32(part.value(Property::RED)) << 16 |
                                       toUint32(part.value(Property::GREEN)) << 8 |
                                       toUint32(part.value(Property::BLUE));
            const Color color{tint, 1};
            renderer.addQuad(transform * part.transform, boxOf(part), {color, color, color, color},
                alpha * std::min(part.alpha, 1.0), *texture, true);
        }
    }
}

void Armature::onDispose() {
    completedSignal.removeAll();
    DisplayObject::onDispose();
}

void Armature::start(std::string_view animation) {
    static const Skeleton::Animation NOTHING;
    const auto found = _figure.animations.find(animation);
    _animation = found == _figure.animations.end() ? &NOTHING : &found->second;
    _time = 0;
    _plays = _animation->plays;
    _playing = false;
}

void Armature::show(double time) {
    _shownTime = time;
    _poseValid = false;
}

const std::vector<Armature::PartPose>& Armature::pose() const {
    if (_poseValid) {
        return _pose;
    }
    _poseValid = true;
    // Rest values, in the order of Property, so that nothing of the pose shown before remains.
    for (std::size_t i = 0; i < _pose.size(); ++i) {
        const Skeleton::Part& part = _figure.parts[i];
        _pose[i].values = {part.x, part.y, 1, 1, 0, 1, 255, 255, 255, static_cast<double>(part.picture)};
    }
    for (const Skeleton::Track& track : _animation->tracks) {
        const bool moves = track.property == Property::X || track.property == Property::Y;
        double& value = _pose[track.part].values[static_cast<std::size_t>(track.property)];
        // Place is an offset, all else replaces the rest value: x 100 with a key of 5 gives 105,
        // scaleX 1 with a key of 1.2 gives 1.2.
        value = (moves ? value : 0) + track.valueAt(_shownTime);
    }
    // A parent's transform must be finished before its children use it, so this relies on parents
    // standing first. A part is scaled, then turned, then moved.
    for (std::size_t i = 0; i < _pose.size(); ++i) {
        PartPose& part = _pose[i];
        const double cosine = std::cos(part.value(Property::ROTATION));
        const double sine = std::sin(part.value(Property::ROTATION));
        const double scaleX = part.value(Property::SCALE_X);
        const double scaleY = part.value(Property::SCALE_Y);
        part.transform = {scaleX * cosine, scaleX * sine, -scaleY * sine, scaleY * cosine, part.value(Property::X),
            part.value(Property::Y)};
        part.alpha = part.value(Property::ALPHA);
        if (const int parent = _figure.parts[i].parent; parent != Skeleton::NONE) {
            part.transform = _pose[parent].transform * part.transform;
            part.alpha *= _pose[parent].alpha;
        }
    }
    return _pose;
}

const Texture* Armature::textureOf(const PartPose& part) const {
    const int picture = static_cast<int>(part.value(Property::PICTURE));
    return picture == Skeleton::NONE ? nullptr : _textures[picture].get();
}

// Only for a part whose textureOf() is not null. Texture pixels become art units, while the pivot
// is already in them: 60 pixels at 2 per unit are 30.
Rectangle Armature::boxOf(const PartPose& part) const {
    const Skeleton::Picture& picture = _skeleton->pictures()[static_cast<int>(part.value(Property::PICTURE))];
    const Texture& texture = *textureOf(part);
    const double pixels = _skeleton->pixelsPerUnit();
    return {-picture.pivotX, -picture.pivotY, texture.width() / pixels, texture.height() / pixels};
}
