/*
 * Checks the clock against a wall time in milliseconds that the test sets itself, and counts the
 * change notices.
 */
#include "util/Clock.h"
#include "runtime/Disposable.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"

#include <cmath>
#include <gtest/gtest.h>

namespace {

class ClockTest : public testing::Test, public Disposable {
protected:
    ClockTest() {
        _loop.time().setWallTime(100'000);
        Clock::changeDelegate().addFunction({lifetime(), [this] { ++_changes; }});
    }

    ManualLoop _loop;
    RecordedLog _log;
    int _changes = 0;
};

TEST_F(ClockTest, FollowsTheTimeItWasSetTo) {
    EXPECT_EQ(Clock::time(), 100'000);
    Clock::setTime(40'000);
    _loop.advance(1ms);
    EXPECT_EQ(Clock::time(), 40'001);
    // The difference is 40'000 - 100'000 = -60'000 ms, hence minus one minute.
    EXPECT_EQ(_log.count("Clock Time updated. Dif with local time: minus 00:01:00.000"), 1u);

    for (const double none : {0.0, -1.0, std::nan("")}) {
        Clock::setTime(50'000);
        // Zero, a negative number and NaN each bring back the local time.
        Clock::setTime(none);
        EXPECT_EQ(Clock::time(), 100'001);
    }
    // One notice from the first setTime(), then two in each of three rounds.
    EXPECT_EQ(_changes, 7);
}

TEST_F(ClockTest, NeverRunsBackwards) {
    EXPECT_EQ(Clock::time(), 100'000);
    _loop.time().setWallTime(95'000);
    EXPECT_EQ(Clock::time(), 100'000);
    EXPECT_EQ(_changes, 0) << "who only reads the time wakes nobody";
    _loop.advance(10ms);
    // Goes on from the held 100'000, not from the wall's 95'000.
    EXPECT_EQ(Clock::time(), 100'010);
    EXPECT_EQ(_changes, 1);
}

} // namespace
