#include "util/Clock.h"

#include "runtime/EventLoop.h"
#include "runtime/Single.h"
#include "util/TimeUtil.h"
#include "util/log/Log.h"

#include <algorithm>
#include <cmath>
#include <optional>

namespace {

struct ClockState {
    double localTimeDif = 0;
    std::optional<double> lastTime;
    Delegate<> changeDelegate;
};

double deviceTime() { return single<EventLoop>().time().wallTime(); }

} // namespace

double Clock::time() {
    auto& clock = single<ClockState>();
    double time = deviceTime() + clock.localTimeDif;
    if (clock.lastTime && time < *clock.lastTime) {
        time = *clock.lastTime;
        setTime(time);
    }
    // A listener of the correction may have read a later time already.
    clock.lastTime = std::max(time, clock.lastTime.value_or(time));
    return *clock.lastTime;
}

void Clock::setTime(double time) {
    auto& clock = single<ClockState>();
    clock.lastTime.reset();
    clock.localTimeDif = 0;
    if (time > 0) {
        clock.localTimeDif = time - deviceTime();
        const std::string dif =
            TimeUtil::millisecondsToString(std::fabs(clock.localTimeDif), TimeUtil::FORMAT_TIME_FULL);
        Log::i("Clock", "Time updated.", "Dif with local time: " + (clock.localTimeDif < 0 ? "minus " + dif : dif));
    }
    clock.changeDelegate.call();
}

Delegate<>& Clock::changeDelegate() { return single<ClockState>().changeDelegate; }
