/*
 * Checks the order, cancelling, restarting and repeating of timers on an event loop with manual
 * time. advance() moves the time and then runs one turn of the loop, in which the timers that are
 * due fire. Callbacks made by note() add their letter to _fired, so the string shows both what
 * fired and in which order.
 */
#include "runtime/Disposable.h"
#include "runtime/EventLoop.h"
#include "runtime/RepeatingTimer.h"
#include "runtime/Single.h"

#include <gtest/gtest.h>

namespace {

class TimersTest : public testing::Test {
protected:
    TimersTest() { _loop.setTimeSource(_time); }

    void advance(double milliseconds) {
        _time->advance(milliseconds);
        _loop.turn();
    }

    auto note(char letter) {
        return [this, letter] { _fired += letter; };
    }

    std::shared_ptr<ManualTime> _time = std::make_shared<ManualTime>();
    EventLoop _loop;
    // Taken from _loop when the fixture is built, so it must be declared after it.
    Timers& _timers = _loop.timers();
    Disposable _listener;
    std::string _fired;
};

TEST_F(TimersTest, FireInTheOrderOfTheirTimes) {
    _timers.once(20ms, _listener.lifetime(), note('c'));
    _timers.once(10ms, _listener.lifetime(), note('a'));
    _timers.once(10ms, _listener.lifetime(), note('b'));
    TimerId cancelled = _timers.once(5ms, _listener.lifetime(), note('x'));
    _timers.cancel(cancelled);
    // Cancelling twice must do no harm.
    _timers.cancel(cancelled);

    advance(9);
    EXPECT_EQ(_fired, "");
    advance(1);
    EXPECT_EQ(_fired, "ab");
    advance(100);
    EXPECT_EQ(_fired, "abc");
}

TEST_F(TimersTest, WaitForTheNextTurnWhenSetByATimer) {
    // Captured by reference, as it gets its value after the first timer is set but before the turn
    // that uses it.
    TimerId last;
    _timers.once(0ms, _listener.lifetime(), [&] {
        _fired += 'a';
        _timers.once(0ms, _listener.lifetime(), note('c'));
        _timers.cancel(last);
    });
    _timers.once(1ms, _listener.lifetime(), note('b'));
    last = _timers.once(2ms, _listener.lifetime(), note('x'));
    // The three timers are due in the same turn. The first one cancels the last, which must not
    // fire although its time has come, and sets another without delay, which has to wait for the
    // next turn. Otherwise a timer that sets itself again could keep a turn from ending.
    advance(5);
    EXPECT_EQ(_fired, "ab");
    advance(0);
    EXPECT_EQ(_fired, "abc");
}

TEST_F(TimersTest, WaitTheWholeDelayAgainWhenRestarted) {
    TimerId timer = _timers.once(10ms, _listener.lifetime(), note('a'));
    advance(8);
    // Restarted at 8 ms, it is due at 18: nothing happens at 16.
    _timers.restart(timer);
    advance(8);
    EXPECT_EQ(_fired, "");
    advance(2);
    EXPECT_EQ(_fired, "a");
    _timers.restart(timer); // it has fired
    advance(100);
    EXPECT_EQ(_fired, "a");
}

TEST_F(TimersTest, RepeatUntilStopped) {
    RepeatingTimer timer(_timers, 10ms, {_listener.lifetime(), note('a')});
    advance(20);
    EXPECT_EQ(_fired, "");
    timer.start();
    advance(9);
    // Must not begin the interval again, or the tick due 1 ms later would be late.
    timer.start(); // runs already
    advance(1);
    EXPECT_EQ(_fired, "a");
    // Five intervals have passed, but one tick comes.
    advance(55);
    EXPECT_EQ(_fired, "aa") << "missed ticks are not made up";
    timer.stop();
    advance(10);
    EXPECT_EQ(_fired, "aa");
    EXPECT_FALSE(timer.running());

    std::unique_ptr<RepeatingTimer> brief;
    // The callback destroys the timer that is calling it, so the timer may not touch itself
    // afterwards.
    brief = std::make_unique<RepeatingTimer>(_timers, 1ms, Callback<>(_listener.lifetime(), [&] { brief.reset(); }));
    brief->start();
    advance(1);
    EXPECT_FALSE(brief);
}

TEST_F(TimersTest, GoOnBehindAnError) {
    int errors = 0;
    single<UncaughtErrors>().setHandler({_listener.lifetime(), [&](const Error&) { ++errors; }});
    _timers.once(0ms, _listener.lifetime(), [] { throw std::runtime_error("fault"); });
    _timers.once(0ms, _listener.lifetime(), note('a'));
    advance(0);
    EXPECT_EQ(errors, 1);
    EXPECT_EQ(_fired, "a");
}

} // namespace
