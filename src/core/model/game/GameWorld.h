#pragma once

#include "runtime/EventLoop.h"
#include "runtime/Random.h"

// Chance and time, as a level gets them. The game takes what the process shares; tests and tools hand in a seed and
// a clock that they move by hand.
struct GameWorld {
    IRandom& random = single<IRandom>();
    Timers& timers = single<EventLoop>().timers();
};
