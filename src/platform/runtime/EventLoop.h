#pragma once

#include "runtime/Callback.h"
#include "runtime/Timers.h"

#include <exception>
#include <memory>
#include <mutex>
#include <vector>

class Disposable;

// Delivers everything that happens to the game on one thread, one callback after another, each to its end.
// An error that leaves a callback goes to the one error handler, and the loop goes on.
class EventLoop {
public:
    EventLoop();
    ~EventLoop();

    Timers& timers() { return _timers; }
    const ITimeSource& time() const { return *_time; }
    // Tests hand in a time that they move by hand.
    void setTimeSource(std::shared_ptr<const ITimeSource> time);

    void setErrorHandler(Callback<std::exception_ptr> handler) { _errorHandler = std::move(handler); }

    // Calls back in the next turn, in the order of posting. Any thread may post; the call comes on the loop's.
    void post(Callback<> callback);

    // Frees the object when the turn is over, so that whoever holds it may let go in the middle of its call.
    void release(std::shared_ptr<void> object);

    // Things that nobody holds and that end by themselves: performing actions, effects in flight.
    void addRunning(std::shared_ptr<Disposable> thing);
    void removeRunning(const Disposable& thing);
    // Before a restart, and before the models go that they refer to.
    void disposeRunning();

    // One turn: what is due, what was posted, and then the memory of what has ended.
    void turn();

private:
    void guard(const Callback<>& callback);

    std::shared_ptr<const ITimeSource> _time;
    Timers _timers;
    Callback<std::exception_ptr> _errorHandler;
    std::mutex _postedMutex;
    std::vector<Callback<>> _posted;
    std::vector<std::shared_ptr<Disposable>> _running;
    std::vector<std::shared_ptr<void>> _released;
};
