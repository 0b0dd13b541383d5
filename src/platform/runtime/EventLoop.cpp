#include "runtime/EventLoop.h"

#include "runtime/Disposable.h"

#include <SDL.h>
#include <algorithm>
#include <cmath>
#include <thread>

EventLoop::EventLoop() : _time(std::make_shared<SystemTime>()), _timers(*_time) {}

EventLoop::~EventLoop() {
    disposeRunning();
    while (!_released.empty()) {
        std::exchange(_released, {}).clear(); // containers release their content in turn
    }
}

void EventLoop::setTimeSource(std::shared_ptr<const ITimeSource> time) {
    _time = std::move(time);
    _timers.setTimeSource(*_time);
}

void EventLoop::post(Callback<> callback) {
    const std::lock_guard lock(_postedMutex);
    _posted.push_back(std::move(callback));
    if (std::exchange(_sleeping, false)) {
        SDL_Event wake{};
        wake.type = SDL_USEREVENT;
        SDL_PushEvent(&wake);
    }
}

void EventLoop::release(std::shared_ptr<void> object) { _released.push_back(std::move(object)); }

void EventLoop::addRunning(std::shared_ptr<Disposable> thing) { _running.push_back(std::move(thing)); }

void EventLoop::removeRunning(const Disposable& thing) {
    const auto found = std::find_if(
        _running.begin(), _running.end(), [&thing](const auto& running) { return running.get() == &thing; });
    if (found != _running.end()) {
        release(std::move(*found));
        _running.erase(found);
    }
}

void EventLoop::disposeRunning() {
    while (!_running.empty()) { // the newest first: what waits for an older one shall not start now
        const auto thing = std::move(_running.back());
        _running.pop_back();
        thing->dispose();
        release(thing);
    }
}

void EventLoop::run() {
    _ended = false;
    while (!_ended) {
        if (!_rendering || frameSignal.empty()) {
            sleep();
        }
        // Vertical sync sets the pace. Where there is none we do; a little faster, so as not to miss one.
        const auto earliestNext = std::chrono::steady_clock::now() + 16ms;
        turn();
        if (_rendering && !_ended) {
            std::this_thread::sleep_until(earliestNext);
        }
    }
}

void EventLoop::turn() {
    SDL_Event event;
    while (SDL_PollEvent(&event) > 0) {
        systemEventSignal.call(event);
    }
    systemEventsReadSignal.call();
    const auto lastTimer = _timers.lastOrder(); // what a callback sets waits for the next turn
    while (const auto timer = _timers.takeDue(lastTimer)) {
        guarded(*timer);
    }
    std::vector<Callback<>> posted;
    {
        const std::lock_guard lock(_postedMutex);
        posted.swap(_posted);
    }
    for (const auto& callback : posted) {
        guarded(callback);
    }
    if (_rendering) {
        frameSignal.call();
    }
    std::exchange(_released, {}).clear();
}

void EventLoop::sleep() {
    {
        const std::lock_guard lock(_postedMutex);
        if (!_posted.empty()) {
            return;
        }
        _sleeping = true;
    }
    constexpr Timers::Delay LONGEST = 1h;
    const auto wait = std::min(_timers.untilNext(), LONGEST);
    if (SDL_WasInit(SDL_INIT_EVENTS)) {
        SDL_WaitEventTimeout(nullptr, static_cast<int>(std::ceil(wait.count())));
    } else { // nobody can wake us
        std::this_thread::sleep_for(std::min<Timers::Delay>(wait, 1ms));
    }
    const std::lock_guard lock(_postedMutex);
    _sleeping = false;
}
