#pragma once

#include "runtime/Timers.h"

// Ticks again and again from one period after its start. Ticks that were missed are not made up: whoever counts
// time asks the clock.
class RepeatingTimer {
public:
    RepeatingTimer(Timers& timers, Timers::Delay period, Callback<> tick)
        : _timers(timers), _period(period), _tick(std::move(tick)) {}
    ~RepeatingTimer() { stop(); }

    void start();
    void stop() { _timers.cancel(_next); }
    bool running() const { return static_cast<bool>(_next); }

private:
    void timerHandler();

    Timers& _timers;
    Timers::Delay _period;
    Callback<> _tick;
    TimerId _next;
    Lifetime _lifetime;
};
