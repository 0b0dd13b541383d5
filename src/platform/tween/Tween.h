#pragma once

#include "runtime/Callback.h"
#include "tween/Curve.h"
#include "tween/TweenProperty.h"

#include <initializer_list>
#include <type_traits>
#include <vector>

class RunningTween;

struct TweenOptions {
    double delay = 0; // seconds
    Curve curve = "easeOutQuad";
    Callback<> onStart = {}; // the delay is over, and the values are where they begin
    Callback<> onStep = {};
    Callback<> onDone = {};
    // Neither takes properties from other tweens nor loses its own. Only its handle stops it.
    bool free = false;
};

// Letting go of it stops nothing.
class TweenHandle {
public:
    TweenHandle() = default;
    explicit TweenHandle(std::weak_ptr<RunningTween> tween) : _tween(std::move(tween)) {}

    // The values stay where they are, and onDone is not called.
    void stop();

private:
    std::weak_ptr<RunningTween> _tween;
};

// A property and the value at which it shall arrive.
struct TweenEnd {
    TweenProperty property;
    double value;
};

template <class Target>
struct TweenEndOf : TweenEnd {
    template <class Class>
    requires std::is_base_of_v<Class, Target> TweenEndOf(const TweenPropertyOf<Class>& property, double value)
        : TweenEnd{property, value} {}
};

TweenHandle startTween(Disposable& target, std::vector<TweenEnd> ends, double seconds, const TweenOptions& options);

// Takes properties of the target to their ends:
//
//     tween(*_panel, {{Y, 0}, {ALPHA, 1}}, 0.3, {.delay = 0.1, .curve = "easeOutBack"});
//
// It takes these properties away from the target's other tweens that would run at the same time. What is left
// without any is dropped, and its onDone never called. A tween ends silently with its target.
template <class Target>
TweenHandle tween(Target& target, std::initializer_list<TweenEndOf<std::type_identity_t<Target>>> ends,
    double seconds, const TweenOptions& options = {}) {
    return startTween(target, {ends.begin(), ends.end()}, seconds, options);
}

// All tweened properties of the target, or the given ones, stay where they are. A tween that is left without any
// is dropped, and its onDone never called.
void removeTweens(const Disposable& target);
void removeTweens(const Disposable& target, std::initializer_list<TweenProperty> properties);
