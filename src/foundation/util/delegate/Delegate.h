#pragma once

#include "runtime/Callback.h"

#include <algorithm>
#include <memory>
#include <vector>

namespace delegates {

// The listeners of one event, each held once, in the order in which they were added.
template <class... Args>
class ListenerList {
public:
    using Listener = Callback<Args...>;
    // What one call goes through: a later change of the list leaves it as it is.
    using Snapshot = std::shared_ptr<const std::vector<Listener>>;

    template <auto Method, class Object>
    void addFunction(Object* listener) {
        addFunction(Listener::template to<Method>(listener));
    }
    void addFunction(Listener listener) {
        if (!hasFunction(listener)) {
            change().push_back(std::move(listener));
        }
    }

    template <auto Method, class Object>
    bool hasFunction(Object* listener) const {
        return hasFunction(Listener::template to<Method>(listener));
    }
    bool hasFunction(const Listener& listener) const {
        return _listeners && std::find(_listeners->begin(), _listeners->end(), listener) != _listeners->end();
    }

    template <auto Method, class Object>
    void removeFunction(Object* listener) {
        removeFunction(Listener::template to<Method>(listener));
    }
    void removeFunction(const Listener& listener) {
        if (hasFunction(listener)) {
            std::erase(change(), listener);
        }
    }

    void removeAll() { _listeners.reset(); }

    std::size_t size() const {
        return _listeners ? std::count_if(_listeners->begin(), _listeners->end(),
                                [](const Listener& listener) { return static_cast<bool>(listener); })
                          : 0;
    }

    Snapshot snapshot() const { return _listeners; }

    static void call(const Snapshot& listeners, Args... args) {
        if (listeners) {
            for (const Listener& listener : *listeners) {
                listener(args...);
            }
        }
    }

private:
    // The list for changing it: a copy while a call goes through it, and without those who have gone.
    std::vector<Listener>& change() {
        if (!_listeners) {
            _listeners = std::make_shared<std::vector<Listener>>();
        } else if (_listeners.use_count() > 1) {
            _listeners = std::make_shared<std::vector<Listener>>(*_listeners);
        }
        std::erase_if(*_listeners, [](const Listener& listener) { return !listener; });
        return *_listeners;
    }

    std::shared_ptr<std::vector<Listener>> _listeners;
};

} // namespace delegates

// An event of a model, service, controller or view: whoever is interested adds a method, which is called with
// the event's values until it is removed or its object goes. Those who want none of the values add themselves to
// `emptyDelegate` and are called after the others.
//
//     Delegate<int> scoreChangedDelegate;
//     model.scoreChangedDelegate.addFunction<&ScoreView::score_changedHandler>(this);
template <class... Args>
class Delegate : public delegates::ListenerList<Args...> {
public:
    delegates::ListenerList<> emptyDelegate;

    void call(Args... args) const {
        const auto listeners = this->snapshot();
        const auto emptyListeners = emptyDelegate.snapshot(); // a listener may dispose of this list
        this->ListenerList::call(listeners, args...);
        emptyDelegate.call(emptyListeners);
    }

private:
    using ListenerList = delegates::ListenerList<Args...>;
};

template <>
class Delegate<> : public delegates::ListenerList<> {
public:
    void call() const { ListenerList::call(snapshot()); }
};
