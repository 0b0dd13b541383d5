#include "runtime/EventLoop.h"

#include "runtime/Disposable.h"

#include <algorithm>

EventLoop::EventLoop() : _time(std::make_shared<SystemTime>()), _timers(*_time) {}

EventLoop::~EventLoop() { disposeRunning(); }

void EventLoop::setTimeSource(std::shared_ptr<const ITimeSource> time) {
    _time = std::move(time);
    _timers.setTimeSource(*_time);
}

void EventLoop::post(Callback<> callback) {
    const std::lock_guard lock(_postedMutex);
    _posted.push_back(std::move(callback));
}

void EventLoop::release(std::shared_ptr<void> object) { _released.push_back(std::move(object)); }

void EventLoop::addRunning(std::shared_ptr<Disposable> thing) { _running.push_back(std::move(thing)); }

void EventLoop::removeRunning(const Disposable& thing) {
    const auto found = std::find_if(_running.begin(), _running.end(),
        [&thing](const auto& running) { return running.get() == &thing; });
    if (found != _running.end()) {
        release(std::move(*found));
        _running.erase(found);
    }
}

void EventLoop::disposeRunning() {
    for (const auto& thing : std::exchange(_running, {})) {
        thing->dispose();
        release(thing);
    }
}

void EventLoop::turn() {
    const auto lastTimer = _timers.lastOrder(); // what a callback sets waits for the next turn
    while (const auto timer = _timers.takeDue(lastTimer)) {
        guard(*timer);
    }
    std::vector<Callback<>> posted;
    {
        const std::lock_guard lock(_postedMutex);
        posted.swap(_posted);
    }
    for (const auto& callback : posted) {
        guard(callback);
    }
    std::exchange(_released, {}).clear();
}

void EventLoop::guard(const Callback<>& callback) {
    try {
        callback();
    } catch (...) {
        _errorHandler(std::current_exception());
    }
}
