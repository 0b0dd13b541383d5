/*
 * Follows the order in which one turn of the loop serves system events, timers, posted results and
 * frames, and when it sleeps or frees memory. Tests let callbacks write words into `_log` and
 * compare the whole text. The loop is a singleton shared by all tests, while the callbacks end
 * with the `_listener` of each.
 */
#include "runtime/EventLoop.h"
#include "runtime/Disposable.h"
#include "runtime/Single.h"

#include <SDL.h>
#include <ctime>
#include <gtest/gtest.h>
#include <thread>

namespace {

// Tells disposal and release apart in the log. It must not outlive the log, which it holds by
// reference.
struct Thing : Disposable {
    explicit Thing(std::string& log) : log(log) {}
    ~Thing() override { log += "freed "; }
    void onDispose() override { log += "disposed "; }
    std::string& log;
};

class EventLoopTest : public testing::Test {
protected:
    auto note(const char* word) {
        return [this, word] { _log += std::string(word) + " "; };
    }

    std::string turn() {
        // Cleared at the start only, so later words are added to those of the last turn.
        _log.clear();
        _loop.turn();
        return _log;
    }

    EventLoop& _loop = single<EventLoop>();
    Disposable _listener;
    const Lifetime& _lifetime = _listener.lifetime();
    std::string _log;
};

TEST_F(EventLoopTest, DeliversInOneOrder) {
    SDL_InitSubSystem(SDL_INIT_EVENTS);
    SDL_Event event{};
    event.type = SDL_KEYDOWN;
    SDL_PushEvent(&event);
    _loop.systemEventSignal.addFunction({_lifetime, [this](const SDL_Event&) { _log += "event "; }});
    _loop.frameSignal.addFunction({_lifetime, note("frame")});
    _loop.post({_lifetime, [this] {
                    _log += "result ";
                    // Posted from within a posted call, so it waits for the next turn; otherwise a
                    // call that posts itself again would never let the turn end.
                    _loop.post({_lifetime, note("next")});
                }});
    // The error is reported, and "another", posted after it, still runs.
    _loop.post({_lifetime, [] { throw std::runtime_error("fault"); }});
    _loop.post({_lifetime, note("another")});
    _loop.timers().once(0ms, {_lifetime, note("timer")});

    testing::internal::CaptureStderr(); // where an error goes that nobody handles
    EXPECT_EQ(turn(), "event timer result another frame ");
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "Uncaught error: fault\n");
    _loop.setRendering(false);
    EXPECT_EQ(turn(), "next ");
    SDL_QuitSubSystem(SDL_INIT_EVENTS);
}

TEST_F(EventLoopTest, KeepsWhatRunsUntilItEnds) {
    auto thing = std::make_shared<Thing>(_log);
    _loop.addRunning(thing);
    // A plain pointer, because a shared one in the callback would itself keep the thing alive.
    _loop.post({thing->lifetime(), [this, thing = thing.get()] {
                    _loop.removeRunning(*thing);
                    _log += "removed ";
                }});
    // From here on the loop alone owns the thing.
    thing.reset();
    EXPECT_EQ(turn(), "removed freed ") << "its memory outlives its own call";

    _loop.addRunning(std::make_shared<Thing>(_log));
    // Disposes at once but keeps the memory until the next turn.
    _loop.disposeRunning();
    EXPECT_EQ(_log, "removed freed disposed ");
    EXPECT_EQ(turn(), "freed ");
}

TEST_F(EventLoopTest, HoldsThePaceOfFramesWhateverArrives) {
    int frames = 0;
    _loop.frameSignal.addFunction({_lifetime, [&] {
                                       // There is always something waiting, which must not make
                                       // the next frame come early. Six frames without a pause
                                       // would take far less than 30 ms.
                                       _loop.post({_lifetime, [] {}});
                                       if (++frames == 6) {
                                           _loop.end();
                                       }
                                   }});
    const auto start = std::chrono::steady_clock::now();
    _loop.run();
    EXPECT_GT(std::chrono::steady_clock::now() - start, 30ms) << "a tenth of a second, on an idle machine";
}

TEST_F(EventLoopTest, SleepsUntilSomethingHappens) {
    _loop.setRendering(false);
    _loop.frameSignal.addFunction({_lifetime, note("frame")});
    // The loop has to wake up for a post from another thread both with and without the events of
    // SDL.
    for (const bool withEventsOfTheSystem : {false, true}) {
        if (withEventsOfTheSystem) {
            SDL_InitSubSystem(SDL_INIT_EVENTS);
        }
        _log.clear();
        // Counts processor time, not time on the clock: a loop that spun through the 50 ms would
        // use about twice the 25 ms allowed below.
        const std::clock_t workBefore = std::clock();
        _loop.timers().once(20ms, {_lifetime, note("timer")});
        std::thread other([this] {
            std::this_thread::sleep_for(50ms);
            // Only the post happens on the other thread; the log is written on the thread of the
            // loop.
            _loop.post({_lifetime, [this] {
                            _log += "result ";
                            _loop.end();
                        }});
        });
        _loop.run();
        other.join();
        EXPECT_EQ(_log, "timer result ");
        EXPECT_LT(std::clock() - workBefore, CLOCKS_PER_SEC / 40) << "half of the time, had it not slept";
    }
    SDL_QuitSubSystem(SDL_INIT_EVENTS);
}

} // namespace
