#pragma once

#include "runtime/EventLoop.h"
#include "runtime/Single.h"
#include "runtime/Worker.h"

// Moves the process's event loop through time by hand, for the rest of the test. No time passes while the database or a
// file is busy.
class ManualLoop {
public:
    ManualLoop() { single<EventLoop>().setTimeSource(_time); }

    void advance(Timers::Delay delay) {
        Worker::awaitAll();
        _time->advance(delay.count());
        turn();
    }
    // The same in frames.
    void wait(Timers::Delay time) {
        constexpr Timers::Delay FRAME = 20ms;
        for (; time.count() > 0; time -= FRAME) {
            advance(std::min(FRAME, time));
        }
    }
    void turn() { single<EventLoop>().turn(); }

    ManualTime& time() { return *_time; }

private:
    std::shared_ptr<ManualTime> _time = std::make_shared<ManualTime>();
};
