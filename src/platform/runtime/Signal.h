#pragma once

#include "runtime/UncaughtErrors.h"

#include <algorithm>
#include <vector>

// An event of the platform: its listeners are called in the order in which they were added, each held once. A
// listener that is removed during a call is not called any more, and one that is added waits for the next call.
// In a Delegate, the event of a game's object, he is called once more, those without values come last, and an error
// ends the call; here it goes to the handler of uncaught errors, and the next listener is called.
template <class... Args>
class Signal {
public:
    using Listener = Callback<Args...>;

    template <auto Method, class Object>
    void addFunction(Object* listener) {
        addFunction(Listener::template to<Method>(listener));
    }
    void addFunction(Listener listener) {
        if (find(listener) == _listeners.end()) {
            dropGone();
            _listeners.push_back(std::move(listener));
        }
    }

    template <auto Method, class Object>
    void removeFunction(Object* listener) {
        removeFunction(Listener::template to<Method>(listener));
    }
    void removeFunction(const Listener& listener) {
        if (const auto found = find(listener); found != _listeners.end()) {
            *found = {};
            dropGone();
        }
    }

    void removeAll() {
        std::fill(_listeners.begin(), _listeners.end(), Listener());
        dropGone();
    }

    bool empty() const { return std::none_of(_listeners.begin(), _listeners.end(), &isThere); }

    void call(Args... args) {
        callWhile([] { return true; }, args...);
    }

    // Ends before the first listener for which the condition no longer holds.
    template <class Condition>
    void callWhile(const Condition& condition, Args... args) {
        ++_calls;
        const auto count = _listeners.size();
        for (std::size_t i = 0; i < count && condition(); ++i) {
            guarded([&] { _listeners[i](args...); });
        }
        --_calls;
        dropGone();
    }

private:
    static bool isThere(const Listener& listener) { return static_cast<bool>(listener); }

    auto find(const Listener& listener) { return std::find(_listeners.begin(), _listeners.end(), listener); }

    void dropGone() {
        if (_calls == 0) {
            std::erase_if(_listeners, [](const Listener& listener) { return !listener; });
        }
    }

    std::vector<Listener> _listeners;
    int _calls = 0;
};
