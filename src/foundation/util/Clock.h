#pragma once

#include "util/delegate/Delegate.h"

// The game's notion of now: the device's time, corrected by what the backend tells. It never runs backwards.
class Clock {
public:
    // In milliseconds since the epoch. When the device's clock was put back, the reading itself corrects the clock.
    // Others hear of that soon, never inside this call.
    static double time();
    // What is no positive number puts the clock back to the device's time.
    static void setTime(double time);

    // Whenever the clock is set or corrected.
    static Delegate<>& changeDelegate();
};
