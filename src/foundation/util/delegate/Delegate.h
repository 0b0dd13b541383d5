#pragma once

#include "runtime/Callback.h"

#include <algorithm>
#include <memory>
#include <vector>

// An event of a model, service, controller or view: whoever is interested adds a method, which is called with the
// event's values until it is removed or its object goes. A listener is held once and called in the order of adding;
// methods that take no values fit every event and come after the others. A Signal, the event of the platform, keeps the
// order of adding for all, calls nobody who was removed during the call, and goes on after an error.
//
//     Delegate<int> scoreChangedDelegate;
//     model.scoreChangedDelegate.addFunction<&ScoreView::score_changedHandler>(this);
template <class... Args>
class Delegate {
public:
    using Listener = Callback<Args...>;

    template <auto Method, class Object>
    void addFunction(Object* listener) {
        addFunction(Listener::template to<Method>(listener));
    }
    void addFunction(Listener listener) {
        if (!hasFunction(listener)) {
            auto& listeners = change();
            const auto place = listener.takesValues()
                                   ? std::find_if_not(listeners.begin(), listeners.end(), takesValues)
                                   : listeners.end();
            listeners.insert(place, std::move(listener));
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
        return _listeners ? std::count_if(_listeners->begin(), _listeners->end(), isThere) : 0;
    }

    // A change of the list during the call holds from the next call on, and only who has gone is left out.
    void call(Args... args) const {
        if (const auto listeners = _listeners) {
            for (const Listener& listener : *listeners) {
                listener(args...);
            }
        }
    }

private:
    static bool isThere(const Listener& listener) { return static_cast<bool>(listener); }
    static bool takesValues(const Listener& listener) { return listener.takesValues(); }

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
