/*
 * Runs the game's callbacks in turns: system events, due timers, posted callbacks, a frame, then
 * the release of ended objects. Between turns run() waits for the next frame, or sleeps until a
 * timer, an event or a post wakes it. The mutex guards the posted callbacks and the sleeping flag,
 * through which post() reaches the loop from other threads.
 */
#include "runtime/EventLoop.h"

#include "runtime/Disposable.h"
#include "runtime/UncaughtErrors.h"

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
    _somethingPosted.notify_one();
    // Clearing the flag here means that several posts during one sleep push a single wake event.
    if (std::exchange(_sleeping, false)) {
        SDL_Event wake{};
        wake.type = SDL_USEREVENT;
        SDL_PushEvent(&wake);
    }
}

void EventLoop::release(std::shared_ptr<void> object) { _released.push_back(std::move(object)); }

void EventLoop::addRunning(std::shared_ptr<Disposable> thing) { _running.push_back(std::move(thing)); }

void EventLoop::removeRunning(const Disposable& thing) {
    const auto found =
        std::ranges::find_if(_running, [&thing](const auto& running) { return running.get() == &thing; });
    if (found != _running.end()) {
        // Handed over before the erase, so that a thing can be removed in the middle of its own
        // call.
        release(std::move(*found));
        _running.erase(found);
    }
}

void EventLoop::disposeRunning() {
    while (!_running.empty()) { // the newest first: what waits for an older one shall not start now
        const auto thing = std::move(_running.back());
        // Taken off the list before dispose(), which may itself call removeRunning() or add
        // further things; the loop runs until none are left.
        _running.pop_back();
        thing->dispose();
        release(thing);
    }
}

void EventLoop::run() {
    _ended = false;
    while (!_ended) {
        // Taken before the turn, so its work counts: after 5 ms of a 16 ms frame, 11 ms of sleep
        // remain.
        const auto nextFrame = std::chrono::steady_clock::now() + _frameTime;
        turn();
        if (_rendering && !frameSignal.empty()) {
            std::this_thread::sleep_until(nextFrame);
        } else {
            sleep();
        }
    }
}

void EventLoop::turn() {
    SDL_Event event;
    while (SDL_PollEvent(&event) > 0) {
        systemEventSignal.call(event);
    }
    systemEventsReadSignal.call();
    _timers.callDue();
    std::vector<Callback<>> posted;
    {
        const std::lock_guard lock(_postedMutex);
        // Swapped out so that callbacks run without the lock and may post again. What they post
        // waits for the next turn.
        posted.swap(_posted);
    }
    for (const auto& callback : posted) {
        guarded(callback);
    }
    if (_rendering) {
        frameSignal.call();
    }
    // Destructors may release more objects; those land in the fresh list and go a turn later.
    std::exchange(_released, {}).clear();
}

void EventLoop::sleep() {
    constexpr Timers::Delay LONGEST = 1h;
    const auto wait = std::min(_timers.untilNext(), LONGEST);
    std::unique_lock lock(_postedMutex);
    // Checked under the lock, so a callback posted since the turn took its list isn't slept over.
    if (_ended || !_posted.empty()) {
        return;
    }
    if (!SDL_WasInit(SDL_INIT_EVENTS)) {
        _somethingPosted.wait_for(lock, wait);
        return;
    }
    _sleeping = true;
    // post() needs the mutex to wake the loop. An event pushed before the wait begins stays queued
    // and ends it at once.
    lock.unlock();
    // Rounded up, since 0.4 ms cut to 0 would keep the loop spinning until the timer is due. With
    // a null pointer the event stays queued for turn().
    SDL_WaitEventTimeout(nullptr, static_cast<int>(std::ceil(wait.count())));
    lock.lock();
    _sleeping = false;
}
