/*
 * Keeps the state of one tween, which its owner drives with step() and may drop as soon as ended()
 * is true.
 */
#pragma once

#include "tween/Tween.h"

// One tween, from its start to its end.
class RunningTween {
public:
    RunningTween(
        Disposable& target, std::vector<TweenEnd> ends, double begin, double seconds, const TweenOptions& options);

    // A tween made without any ends counts as ended from the outset.
    bool ended() const { return _runs.empty() || _targetLifetime.expired(); }
    void end() { _runs.clear(); }

    // Whether the commands for one target concern this tween.
    bool obeys(const Disposable& target) const { return &_target == &target && !_options.free && !ended(); }

    bool overlaps(const RunningTween& other) const;

    void removeProperty(const TweenProperty& property);
    void removePropertiesOf(const RunningTween& other);

    void step(double now);

private:
    struct Run {
        TweenProperty property;
        // Holds 0 until the first step after the delay reads the real value.
        double start;
        double end;

        double valueAt(double time, const Curve& curve, double seconds) const;
    };

    // Used only while the watch has not expired. obeys() compares addresses, and its check of
    // ended() keeps a new object at the address of a dead target from being mistaken for it.
    Disposable& _target;
    Lifetime::Watch _targetLifetime;
    double _begin;
    double _seconds;
    TweenOptions _options;
    std::vector<Run> _runs;
    bool _started = false;
};
