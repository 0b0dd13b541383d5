/*
 * Moves an object along a spiral by tweening a progress value, from which setProgress() works out
 * angle and distance.
 */
#include "view/animations/shuffle/SpiralAnimation.h"

#include "display/DisplayObject.h"
#include "tween/Tween.h"

#include <cmath>
#include <numbers>

namespace {

constexpr auto PROGRESS = tweenProperty<&SpiralAnimation::progress, &SpiralAnimation::setProgress>;

} // namespace

SpiralAnimation::SpiralAnimation(std::shared_ptr<DisplayObject> target, Point end, bool clockwise)
    : _target(std::move(target)), _end(end), _clockwise(clockwise) {
    // The way is measured here, so the object should not move between construction and start().
    const Point way = Point{_target->x(), _target->y()} - end;
    _startRadius = std::hypot(way.x, way.y);
    _startAngle = std::atan2(way.y, way.x);
}

void SpiralAnimation::start(double seconds, Curve curve, Callback<> onDone) {
    tween(*this, {{PROGRESS, 1}}, seconds, {.curve = curve, .onDone = std::move(onDone)});
}

void SpiralAnimation::setProgress(double progress) {
    _progress = progress;
    // Either direction begins and ends on a full turn, so the object doesn't jump. From 100 to the
    // right of the end, half the progress puts it 50 to the left.
    const double turn = 2 * std::numbers::pi * (_clockwise ? progress : 1 - progress);
    const double radius = (1 - progress) * _startRadius;
    _target->setPosition(
        _end.x + radius * std::cos(_startAngle + turn), _end.y + radius * std::sin(_startAngle + turn));
}
