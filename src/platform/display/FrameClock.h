#pragma once

#include "runtime/Disposable.h"
#include "runtime/Signal.h"
#include "runtime/Timers.h"

// Time as animations see it: it goes on with each frame, and stands still while none is drawn. A hitch counts as
// MAX_FRAME at most, so that it swallows no animation. There is one, single<FrameClock>(): views wait by it, and only
// those that count down to a time of day by the loop's.
class FrameClock : public Disposable {
public:
    static constexpr double MAX_FRAME = 0.25;

    FrameClock();

    // With the seconds since the last frame.
    Signal<double> advancedSignal;

    // Calls after a time of frames.
    Timers& timers() { return _timers; }

    // What the loop does for each frame.
    void advance(double seconds);

private:
    void loop_frameHandler();

    ManualTime _time;
    Timers _timers;
    double _lastFrame;
};
