/*
 * Keeps the waiting timers sorted by due time and then by a running number, so the first entry is
 * the next to fire.
 */
#include "runtime/Timers.h"

#include "runtime/UncaughtErrors.h"

#include <algorithm>
#include <limits>

TimerId Timers::once(Delay delay, Callback<> callback) {
    // A negative delay counts as 0. The number is raised before use, because order 0 marks an
    // empty name.
    const TimerId timer{_time->monotonicTime() + std::max(0.0, delay.count()), ++_lastOrder};
    _waiting.emplace(timer, Waiting{delay, std::move(callback)});
    return timer;
}

void Timers::cancel(TimerId& timer) {
    _waiting.erase(timer);
    timer = {};
}

void Timers::restart(TimerId& timer) {
    if (auto waiting = _waiting.extract(timer)) {
        // The timer gets a new name, and copies of the old one no longer find it.
        timer = once(waiting.mapped().delay, std::move(waiting.mapped().callback));
    }
}

void Timers::callDue() {
    const auto last = _lastOrder; // what a callback sets waits for the next turn
    // Each timer leaves the map before its call, and the search begins anew after it, since a
    // callback may set or cancel others.
    while (const auto timer = takeDue(last)) {
        guarded(*timer);
    }
}

Timers::Delay Timers::untilNext() const {
    if (_waiting.empty()) {
        return Delay(std::numeric_limits<double>::infinity());
    }
    return Delay(std::max(0.0, _waiting.begin()->first.due - _time->monotonicTime()));
}

std::optional<Callback<>> Timers::takeDue(std::uint64_t lastOrder) {
    const double now = _time->monotonicTime();
    for (auto timer = _waiting.begin(); timer != _waiting.end() && timer->first.due <= now; ++timer) {
        // A timer set during this turn may already be due and stand before older ones, so it is
        // passed over and the search goes on.
        if (timer->first.order <= lastOrder) {
            return std::move(_waiting.extract(timer).mapped().callback);
        }
    }
    return {};
}
