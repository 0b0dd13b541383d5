#pragma once

#include "runtime/Signal.h"
#include "runtime/Timers.h"

#include <condition_variable>
#include <memory>
#include <mutex>
#include <vector>

class Disposable;
union SDL_Event;

// Delivers everything that happens to the game on one thread, one callback after another, each to its end.
// An error that leaves a callback goes to the handler of uncaught errors, and the loop goes on.
class EventLoop {
public:
    EventLoop();
    ~EventLoop();

    // A turn begins with what the system tells of window, touches and keys. Tests call it with events of their own.
    Signal<const SDL_Event&> systemEventSignal;
    // All of them have been told.
    Signal<> systemEventsReadSignal;
    // And it ends with a frame, unless rendering is stopped.
    Signal<> frameSignal;

    Timers& timers() { return _timers; }
    const ITimeSource& time() const { return *_time; }
    // Tests hand in a time that they move by hand.
    void setTimeSource(std::shared_ptr<const ITimeSource> time);

    // Calls back soon, never inside this call, in the order of posting. Any thread may post; the call comes on the
    // loop's.
    void post(Callback<> callback);

    // Frees the object when the turn is over, so that whoever holds it may let go in the middle of its call.
    void release(std::shared_ptr<void> object);

    // Things that nobody holds and that end by themselves: performing actions, effects in flight.
    void addRunning(std::shared_ptr<Disposable> thing);
    void removeRunning(const Disposable& thing);
    // Before a restart, and before the models go that they refer to.
    void disposeRunning();

    bool rendering() const { return _rendering; }
    void setRendering(bool rendering) { _rendering = rendering; }

    // The least time from one frame to the next. A screen that holds frames back itself wants a little less than its
    // own, so that none comes too late for it.
    void setFrameTime(std::chrono::microseconds frameTime) { _frameTime = frameTime; }

    // Turn after turn until end(), with a frame each. While rendering is stopped it sleeps until something happens.
    void run();
    void end() { _ended = true; }

    // One turn: the system's events, the timers that are due, what was posted, a frame, and then the memory of
    // what has ended.
    void turn();

private:
    void sleep();

    std::shared_ptr<const ITimeSource> _time;
    Timers _timers;
    bool _rendering = true;
    std::chrono::microseconds _frameTime = 16ms;
    bool _ended = false;
    std::mutex _postedMutex;
    std::condition_variable _somethingPosted;
    std::vector<Callback<>> _posted;
    bool _sleeping = false; // guarded by the mutex too
    std::vector<std::shared_ptr<Disposable>> _running;
    std::vector<std::shared_ptr<void>> _released;
};
