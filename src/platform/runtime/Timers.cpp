#include "runtime/Timers.h"

#include <algorithm>
#include <limits>

TimerId Timers::once(Delay delay, Callback<> callback) {
    const TimerId timer{_time->monotonicTime() + std::max(0.0, delay.count()), ++_lastOrder};
    _waiting.emplace(timer, std::move(callback));
    return timer;
}

void Timers::cancel(TimerId& timer) {
    _waiting.erase(timer);
    timer = {};
}

std::optional<Callback<>> Timers::takeDue(std::uint64_t lastOrder) {
    const double now = _time->monotonicTime();
    for (auto timer = _waiting.begin(); timer != _waiting.end() && timer->first.due <= now; ++timer) {
        if (timer->first.order <= lastOrder) {
            return std::move(_waiting.extract(timer).mapped());
        }
    }
    return {};
}

Timers::Delay Timers::untilNext() const {
    if (_waiting.empty()) {
        return Delay(std::numeric_limits<double>::infinity());
    }
    return Delay(std::max(0.0, _waiting.begin()->first.due - _time->monotonicTime()));
}
