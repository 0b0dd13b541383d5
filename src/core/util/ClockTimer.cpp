#include "util/ClockTimer.h"

#include "runtime/EventLoop.h"
#include "runtime/Single.h"
#include "util/Clock.h"

#include <algorithm>

void ClockTimer::start(double moment) {
    constexpr double MARGIN = 100; // at the very moment everything is still as it was
    constexpr double MINUTE = 60'000;
    const Timers::Delay delay(std::clamp(moment - Clock::time() + MARGIN, MARGIN, MINUTE));
    Timers& timers = single<EventLoop>().timers();
    timers.cancel(_timer);
    _timer = timers.once(delay, _look);
}
