/*
 * Carries properties of one target from the values they have when the delay ends to their given
 * ends. An empty list of runs means that the tween is over, so step() checks it again after
 * calling setters and callbacks, which may end the tween halfway.
 */
#include "tween/RunningTween.h"

#include "runtime/UncaughtErrors.h"

#include <utility>

RunningTween::RunningTween(
    Disposable& target, std::vector<TweenEnd> ends, double begin, double seconds, const TweenOptions& options)
    : _target(target), _targetLifetime(target.lifetime().watch()), _begin(begin), _seconds(seconds),
      _options(options) {
    for (const TweenEnd& end : ends) {
        _runs.push_back({end.property, 0, end.value});
    }
}

bool RunningTween::overlaps(const RunningTween& other) const {
    constexpr double TOUCH = 0.001; // seconds
    // Tweens that merely follow each other do not overlap: with one from 0 to 0.3 and another from
    // 0.3 on, 0.3 < 0.299 is false.
    return _begin < other._begin + other._seconds - TOUCH && other._begin < _begin + _seconds - TOUCH;
}

void RunningTween::removeProperty(const TweenProperty& property) {
    std::erase_if(_runs, [&](const Run& run) { return run.property == property; });
}

void RunningTween::removePropertiesOf(const RunningTween& other) {
    for (const Run& run : other._runs) {
        removeProperty(run.property);
    }
}

void RunningTween::step(double now) {
    if (ended() || now < _begin) {
        return;
    }
    if (!std::exchange(_started, true)) {
        for (Run& run : _runs) {
            run.start = run.property.read(_target);
        }
        guarded(_options.onStart);
    }
    // A duration of 0 gives 1 at once and never gets to the division.
    const double time = now < _begin + _seconds ? (now - _begin) / _seconds : 1;
    // A setter or a callback may take away properties, or the target.
    for (std::size_t i = 0; i < _runs.size() && !ended(); ++i) {
        // A copy, because the setter may erase elements of _runs while it works.
        const Run run = _runs[i];
        guarded([&] { run.property.write(_target, run.valueAt(time, _options.curve, _seconds)); });
    }
    if (!ended()) {
        guarded(_options.onStep);
    }
    if (time == 1 && !ended()) {
        // Cleared before onDone, so that a tween started there finds nothing here to take away.
        end();
        guarded(_options.onDone);
    }
}

double RunningTween::Run::valueAt(double time, const Curve& curve, double seconds) const {
    return time == 1 ? end : start + (end - start) * curve.at(time, end - start, seconds);
}
