#pragma once

#include "runtime/EventLoop.h"

#include <chrono>
#include <thread>

// Real turns of the loop until the condition holds, for five seconds at most. Tells whether it does.
template <class Condition>
bool runUntil(EventLoop& loop, const Condition& condition) {
    const auto end = std::chrono::steady_clock::now() + 5s;
    while (!condition() && std::chrono::steady_clock::now() < end) {
        loop.turn();
        std::this_thread::sleep_for(1ms);
    }
    return condition();
}
