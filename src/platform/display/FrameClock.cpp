/*
 * Measures the time between the loop's frames, limits it, and moves the timers and the listeners
 * on by it.
 */
#include "display/FrameClock.h"

#include "runtime/EventLoop.h"
#include "runtime/Single.h"

#include <algorithm>

FrameClock::FrameClock() : _timers(_time), _lastFrame(single<EventLoop>().time().monotonicTime()) {
    single<EventLoop>().frameSignal.addFunction<&FrameClock::loop_frameHandler>(this);
}

void FrameClock::advance(double seconds) {
    // A pause of 2 seconds counts as 0.25, a step backwards as 0.
    seconds = std::clamp(seconds, 0.0, MAX_FRAME);
    _time.advance(seconds * 1000);
    // Timers run before the listeners, and both after the time has moved on.
    _timers.callDue();
    advancedSignal.call(seconds);
}

void FrameClock::loop_frameHandler() {
    const double now = single<EventLoop>().time().monotonicTime();
    const double last = std::exchange(_lastFrame, now);
    advance((now - last) / 1000);
}
