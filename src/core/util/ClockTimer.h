#pragma once

#include "runtime/Timers.h"

// Lets a model look again when the game's clock has passed a moment, and each minute until then: the device may sleep,
// or its clock be set, without a word.
class ClockTimer {
public:
    explicit ClockTimer(Callback<> look) : _look(std::move(look)) {}

    // In place of what it waited for.
    void start(double moment);

private:
    Callback<> _look;
    TimerId _timer;
};
