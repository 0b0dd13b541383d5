/*
 * Maps a position from 0 to 1 to the place of a seeker on a track, and a drag of the seeker back
 * to a position. Only a drag calls changedDelegate; setPosition() and setExtent() move the seeker
 * silently.
 */
#include "logger/GWLoggerScroller.h"

#include "display/Quad.h"
#include "display/TouchEvent.h"

#include <algorithm>

namespace {

constexpr double WIDTH = 20;
constexpr double INSET = 3;
constexpr double SMALLEST_SEEKER = 20;

} // namespace

GWLoggerScroller::GWLoggerScroller()
    : _border(create<Quad>(WIDTH, 1, 0)), _track(create<Quad>(WIDTH - 2, 1)),
      _seeker(create<Quad>(WIDTH - 2 * INSET, 1, 0x999999)) {
    for (const auto& part : {_border, _track, _seeker}) {
        addChild(part);
    }
    _track->setPosition(1, 1);
    _seeker->setX(INSET);
    _seeker->touchSignal().addFunction<&GWLoggerScroller::seeker_touchHandler>(this);
}

void GWLoggerScroller::setPosition(double position) {
    _position = position;
    _seeker->setY(INSET + position * way());
}

void GWLoggerScroller::setExtent(double height, double contentRatio) {
    _height = height;
    _border->setHeight(height);
    _track->setHeight(height - 2);
    // At a height of 400, a ratio of 0.25 gives 100 - 6 = 94, and 0.01 gives the minimum, 20 - 6 =
    // 14.
    _seeker->setHeight(std::max(SMALLEST_SEEKER, contentRatio * height) - 2 * INSET);
    _seeker->setVisible(contentRatio < 1);
    // The way has changed with the heights, so the same position now lies at another y.
    setPosition(_position);
}

void GWLoggerScroller::seeker_touchHandler(TouchEvent& event) {
    const Touch* touch = event.touch(*_seeker);
    if (!touch || touch->phase() == TouchPhase::HOVER) {
        return;
    }
    const double y = touch->position(*this).y;
    if (touch->phase() == TouchPhase::BEGAN) {
        // Keeping this offset stops the seeker from jumping to the finger when the drag begins.
        _grip = y - _seeker->y();
    }
    setPosition(std::clamp((y - _grip - INSET) / way(), 0.0, 1.0));
    changedDelegate.call();
}

// At least 1, because the touch handler divides by it.
double GWLoggerScroller::way() const { return std::max(1.0, _height - _seeker->height() - 2 * INSET); }
