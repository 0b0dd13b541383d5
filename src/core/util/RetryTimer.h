#pragma once

#include "runtime/Timers.h"

// Tries again what has failed: after five seconds at first, then after pauses that double, up to five minutes.
class RetryTimer {
public:
    explicit RetryTimer(Callback<> attempt) : _attempt(std::move(attempt)) {}

    // Does nothing while an attempt is waiting.
    void start();
    // Nothing waits any more, and the next pause is the shortest one.
    void reset();
    bool running() const { return static_cast<bool>(_next); }

private:
    static constexpr Timers::Delay SHORTEST_PAUSE = 5s;
    static constexpr Timers::Delay LONGEST_PAUSE = 5min;

    Callback<> _attempt;
    Timers::Delay _pause = SHORTEST_PAUSE;
    TimerId _next;
    Lifetime _lifetime;
};
