#pragma once

#include "runtime/EventLoop.h"
#include "runtime/Single.h"

// Lets the game go on until the condition holds.
template <class Condition>
void turnUntil(const Condition& condition) {
    while (!condition()) {
        single<EventLoop>().turn();
    }
}

inline void turnFor(Timers::Delay time) {
    const auto now = [] { return single<EventLoop>().time().monotonicTime(); };
    turnUntil([&now, end = now() + time.count()] { return now() >= end; });
}
