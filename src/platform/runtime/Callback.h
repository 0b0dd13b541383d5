#pragma once

#include "runtime/Lifetime.h"

#include <functional>
#include <tuple>
#include <type_traits>
#include <utility>

// Calls a function with as many of the first values as it takes.
template <class Function, class Values, std::size_t... INDEX>
void callWithFirst(Function&& function, Values&& values, std::index_sequence<INDEX...>) {
    if constexpr (std::is_invocable_v<Function, std::tuple_element_t<INDEX, std::remove_reference_t<Values>>...>) {
        std::invoke(function, std::get<INDEX>(std::forward<Values>(values))...);
    } else {
        static_assert(sizeof...(INDEX) > 0, "the function takes other values");
        callWithFirst(function, std::forward<Values>(values), std::make_index_sequence<sizeof...(INDEX) - 1>());
    }
}

// A function to call back: a listener's method, or a lambda bound to the listener's lifetime. Once the listener
// has gone, a call does nothing. The function may take fewer values than the callback has: it gets the first ones.
// Two callbacks are equal when they call the same method of the same object.
template <class... Args>
class Callback {
public:
    Callback() = default;

    template <class Function>
    Callback(const Lifetime& listener, Function function) : Callback(listener.watch(), std::move(function)) {}

    // For other threads, which hold no more than a watch on the listener.
    template <class Function>
    Callback(Lifetime::Watch listener, Function function)
        : _listener(std::move(listener)), _closure(std::make_shared<Function>(std::move(function))),
          _object(_closure.get()), _invoke(&invokeClosure<Function>), _takesValues(!std::is_invocable_v<Function>) {}

    // Callback<int>::to<&ScoreView::score_changedHandler>(this)
    template <auto Method, class Listener>
    static Callback to(Listener* listener) {
        // Kept as the class that declares the method, so that it compares equal when named through a subclass.
        using Object = std::remove_pointer_t<decltype(declaringClass(Method))>;
        Callback callback;
        callback._listener = listener->lifetime().watch();
        callback._object = static_cast<Object*>(listener);
        callback._invoke = &invoke<Method, Object>;
        callback._takesValues = !std::is_invocable_v<decltype(Method), Object*>;
        return callback;
    }

    // Whether there is something to call.
    explicit operator bool() const { return _invoke && !_listener.expired(); }

    // False when the function has no arguments.
    bool takesValues() const { return _takesValues; }

    void operator()(Args... args) const {
        if (!*this) {
            return;
        }
        const auto closure = _closure; // the call may destroy this callback
        _invoke(_object, std::forward<Args>(args)...);
    }

    friend bool operator==(const Callback& a, const Callback& b) {
        // The memory of a dead listener may serve a new one, hence the look at the lifetimes.
        return a._object == b._object && a._invoke == b._invoke && !a._listener.owner_before(b._listener) &&
               !b._listener.owner_before(a._listener);
    }

private:
    template <class Object, class Member>
    static Object* declaringClass(Member Object::*);

    template <auto Method, class Object>
    static void invoke(void* object, Args... args) {
        callWithFirst(Method,
            std::tuple<Object*, Args&&...>(static_cast<Object*>(object), std::forward<Args>(args)...),
            std::make_index_sequence<sizeof...(Args) + 1>());
    }

    template <class Function>
    static void invokeClosure(void* closure, Args... args) {
        callWithFirst(*static_cast<Function*>(closure), std::tuple<Args&&...>(std::forward<Args>(args)...),
            std::make_index_sequence<sizeof...(Args)>());
    }

    Lifetime::Watch _listener;
    std::shared_ptr<void> _closure;
    void* _object = nullptr;
    void (*_invoke)(void*, Args...) = nullptr;
    bool _takesValues = false;
};
