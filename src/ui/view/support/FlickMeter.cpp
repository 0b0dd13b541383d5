/*
 * Keeps recent places in order of time, so that glide() can compare the oldest one left with the
 * newest.
 */
#include "view/support/FlickMeter.h"

#include "runtime/EventLoop.h"
#include "runtime/Single.h"

#include <algorithm>

void FlickMeter::moveTo(double position) {
    const double now = single<EventLoop>().timers().now();
    std::erase_if(_places, [now](const Place& place) { return place.time < now - 100; });
    _places.push_back({now, position});
}

double FlickMeter::glide(double rest) const {
    constexpr double FRAME = 1000. / 60;
    constexpr double LONGEST_REST = 0.05;
    if (_places.size() < 2 || rest >= LONGEST_REST) {
        return 0;
    }
    // At least one frame, so that two places of the same moment do not divide by zero. 30 units in
    // 50 ms are 3 frames and give a glide of 100.
    const double frames = std::max(_places.back().time - _places.front().time, FRAME) / FRAME;
    return 10 * (_places.back().position - _places.front().position) / frames;
}
