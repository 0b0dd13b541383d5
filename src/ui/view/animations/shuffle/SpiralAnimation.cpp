#include "view/animations/shuffle/SpiralAnimation.h"

#include "display/DisplayObject.h"

#include <cmath>
#include <numbers>

SpiralAnimation::SpiralAnimation(
    std::shared_ptr<DisplayObject> target, Point end, double seconds, Curve curve, bool clockwise)
    : CustomTween(seconds, curve), _target(std::move(target)), _end(end), _clockwise(clockwise) {
    const Point way = Point{_target->x(), _target->y()} - end;
    _startRadius = std::hypot(way.x, way.y);
    _startAngle = std::atan2(way.y, way.x);
}

void SpiralAnimation::setH(double h) {
    CustomTween::setH(h);
    const double turn = 2 * std::numbers::pi * (_clockwise ? h : 1 - h);
    const double radius = (1 - h) * _startRadius;
    _target->setPosition(
        _end.x + radius * std::cos(_startAngle + turn), _end.y + radius * std::sin(_startAngle + turn));
}
