#pragma once

#include "runtime/Callback.h"
#include "runtime/TimeSource.h"

#include <chrono>
#include <compare>
#include <cstdint>
#include <map>
#include <optional>

using namespace std::chrono_literals;

// Names a waiting timer; an empty one names none.
struct TimerId {
    double due = 0;
    std::uint64_t order = 0;

    explicit operator bool() const { return order != 0; }
    auto operator<=>(const TimerId&) const = default;
};

// One-shot timers on the monotonic clock. They fire in the order of their due times, equal ones in the order of
// setting, and what a callback sets waits for the next turn.
class Timers {
public:
    using Delay = std::chrono::duration<double, std::milli>;

    explicit Timers(const ITimeSource& time) : _time(&time) {}

    TimerId once(Delay delay, Callback<> callback);

    template <class Function>
    TimerId once(Delay delay, const Lifetime& listener, Function function) {
        return once(delay, Callback<>(listener, std::move(function)));
    }

    // Takes the timer out and empties the name. One that has fired or is unknown does no harm.
    void cancel(TimerId& timer);
    // Lets a waiting timer wait for its whole delay again.
    void restart(TimerId& timer);

    // For the clock that they run on: calls all that is due.
    void callDue();

    // The time that the timers run on, in milliseconds.
    double now() const { return _time->monotonicTime(); }

    // Until the next timer; none is infinitely far.
    Delay untilNext() const;

    void setTimeSource(const ITimeSource& time) { _time = &time; }

private:
    struct Waiting {
        Delay delay;
        Callback<> callback;
    };

    // The next due timer among those set up to `lastOrder`.
    std::optional<Callback<>> takeDue(std::uint64_t lastOrder);

    const ITimeSource* _time;
    std::map<TimerId, Waiting> _waiting;
    std::uint64_t _lastOrder = 0;
};
