/*
 * Computes the game's time as the device's time plus a stored difference, and remembers the last
 * reading as a lower limit. Both a reading that would go backwards and setTime() go through
 * goOnFrom(), which derives a new difference.
 */
#include "util/Clock.h"

#include "runtime/Disposable.h"
#include "runtime/EventLoop.h"
#include "runtime/Single.h"
#include "util/TimeUtil.h"
#include "util/log/Log.h"

#include <cmath>
#include <optional>

namespace {

struct ClockState : Disposable {
    double localTimeDif = 0;
    std::optional<double> lastTime;
    Delegate<> changeDelegate;

    void goOnFrom(double time);
};

double deviceTime() { return single<EventLoop>().time().wallTime(); }

void ClockState::goOnFrom(double time) {
    localTimeDif = time - deviceTime();
    const std::string dif = TimeUtil::millisecondsToString(std::fabs(localTimeDif), TimeUtil::FORMAT_TIME_FULL);
    Log::i("Clock", "Time updated.", "Dif with local time: " + (localTimeDif < 0 ? "minus " + dif : dif));
}

} // namespace

double Clock::time() {
    auto& clock = single<ClockState>();
    const double time = deviceTime() + clock.localTimeDif;
    if (clock.lastTime && time < *clock.lastTime) {
        // If the last reading was 10000 and the device, put back, now gives 4000, the difference
        // becomes 6000 and the clock goes on from 10000.
        clock.goOnFrom(*clock.lastTime);
        single<EventLoop>().post({clock.lifetime(), [&clock] { clock.changeDelegate.call(); }});
    } else {
        clock.lastTime = time;
    }
    return *clock.lastTime;
}

void Clock::setTime(double time) {
    auto& clock = single<ClockState>();
    // Forgets the lower limit; otherwise the next time() would undo a step backwards.
    clock.lastTime.reset();
    clock.localTimeDif = 0;
    if (time > 0) {
        clock.goOnFrom(time);
    }
    clock.changeDelegate.call();
}

Delegate<>& Clock::changeDelegate() { return single<ClockState>().changeDelegate; }
