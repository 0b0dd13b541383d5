/*
 * Each start arms one timer and sets the pause for the next one: 5, 10, 20, 40, 80, 160, then 300
 * seconds.
 */
#include "util/RetryTimer.h"

#include "runtime/EventLoop.h"
#include "runtime/Single.h"

#include <algorithm>

void RetryTimer::start() {
    if (running()) {
        return;
    }
    _next = single<EventLoop>().timers().once(_pause, _lifetime, [this] {
        // Cleared before the attempt, or a start() from within it would find the timer still
        // running and do nothing.
        _next = {};
        _attempt();
    });
    _pause = std::min(_pause * 2, LONGEST_PAUSE);
}

void RetryTimer::reset() {
    single<EventLoop>().timers().cancel(_next);
    _pause = SHORTEST_PAUSE;
}
