#pragma once

#include "runtime/Timers.h"

// Time that a test moves by hand, with the timers that run on it.
struct GameClock {
    ManualTime time;
    Timers timers{time};

    void advance(double milliseconds) {
        time.advance(milliseconds);
        timers.callDue();
    }
};
