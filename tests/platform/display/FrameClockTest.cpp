/*
 * Checks that frames and their timers follow the loop's time, in capped steps and only while
 * rendering is on.
 */
#include "display/FrameClock.h"
#include "runtime/EventLoop.h"
#include "runtime/Single.h"
#include "support/ManualLoop.h"

#include <gtest/gtest.h>

namespace {

TEST(FrameClock, GoesOnWithTheFrames) {
    ManualLoop loop;
    FrameClock& clock = single<FrameClock>();
    loop.turn();
    const Disposable listener;
    std::vector<double> frames;
    int calls = 0;
    clock.advancedSignal.addFunction({listener.lifetime(), [&](double seconds) { frames.push_back(seconds); }});
    clock.timers().once(300ms, listener.lifetime(), [&] { ++calls; });

    loop.advance(10ms);
    loop.advance(5s); // a hitch
    single<EventLoop>().setRendering(false);
    loop.advance(5s);
    // The hitch counts as MAX_FRAME, and the five seconds without rendering bring no frame at all.
    // The timer lives on this shortened time, so its 300 ms are not yet over.
    EXPECT_EQ(frames, (std::vector<double>{0.01, FrameClock::MAX_FRAME}));
    EXPECT_EQ(calls, 0);

    single<EventLoop>().setRendering(true);
    loop.advance(50ms);
    EXPECT_EQ(calls, 1);
}

} // namespace
