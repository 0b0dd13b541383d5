#include "tween/Tweens.h"

#include "display/FrameClock.h"
#include "runtime/Error.h"
#include "runtime/Single.h"

#include <algorithm>

class Tween {
public:
    Tween(Disposable& target, std::vector<TweenEnd> ends, double begin, double seconds, const TweenOptions& options)
        : _target(target), _targetLifetime(target.lifetime().watch()), _begin(begin), _seconds(seconds),
          _options(options) {
        for (const TweenEnd& end : ends) {
            _runs.push_back({end.property, 0, end.value});
        }
    }

    bool ended() const { return _runs.empty() || _targetLifetime.expired(); }
    void end() { _runs.clear(); }

    // Whether the commands for one target concern this tween.
    bool obeys(const Disposable& target) const { return &_target == &target && !_options.free && !ended(); }

    bool overlaps(const Tween& other) const {
        constexpr double TOUCH = 0.001; // seconds
        return _begin < other._begin + other._seconds - TOUCH && other._begin < _begin + _seconds - TOUCH;
    }

    void removeProperty(const TweenProperty& property) {
        std::erase_if(_runs, [&](const Run& run) { return run.property == property; });
    }
    void removePropertiesOf(const Tween& other) {
        for (const Run& run : other._runs) {
            removeProperty(run.property);
        }
    }

    void step(double now) {
        if (ended() || now < _begin) {
            return;
        }
        if (!std::exchange(_started, true)) {
            for (Run& run : _runs) {
                run.start = run.property.read(_target);
            }
            guarded(_options.onStart);
        }
        const double time = now < _begin + _seconds ? (now - _begin) / _seconds : 1;
        // A setter or a callback may take away properties, or the target.
        for (std::size_t i = 0; i < _runs.size() && !ended(); ++i) {
            const Run run = _runs[i];
            guarded([&] { run.property.write(_target, run.valueAt(time, _options.curve, _seconds)); });
        }
        if (!ended()) {
            guarded(_options.onStep);
        }
        if (time == 1 && !ended()) {
            end();
            guarded(_options.onDone);
        }
    }

private:
    struct Run {
        TweenProperty property;
        double start;
        double end;

        double valueAt(double time, const Curve& curve, double seconds) const {
            return time == 1 ? end : start + (end - start) * curve.at(time, end - start, seconds);
        }
    };

    Disposable& _target;
    Lifetime::Watch _targetLifetime;
    double _begin;
    double _seconds;
    TweenOptions _options;
    std::vector<Run> _runs;
    bool _started = false;
};

Tweens::Tweens() { single<FrameClock>().advancedSignal.addFunction<&Tweens::advance>(this); }

std::shared_ptr<Tween> Tweens::start(
    Disposable& target, std::vector<TweenEnd> ends, double seconds, const TweenOptions& options) {
    const auto tween = std::make_shared<Tween>(target, std::move(ends), _now + options.delay, seconds, options);
    if (!options.free) {
        for (const auto& other : _tweens) {
            if (other->obeys(target) && other->overlaps(*tween)) {
                other->removePropertiesOf(*tween);
            }
        }
    }
    _tweens.push_back(tween);
    return tween;
}

void Tweens::remove(const Disposable& target, const TweenProperty* property) {
    for (const auto& tween : _tweens) {
        if (tween->obeys(target)) {
            property ? tween->removeProperty(*property) : tween->end();
        }
    }
}

void Tweens::advance(double seconds) {
    _now += seconds;
    const std::size_t count = _tweens.size(); // what a callback starts begins with the next frame
    for (std::size_t i = 0; i < count; ++i) {
        const auto tween = _tweens[i];
        tween->step(_now);
    }
    std::erase_if(_tweens, [](const auto& tween) { return tween->ended(); });
}

void TweenHandle::stop() {
    if (const auto tween = _tween.lock()) {
        tween->end();
    }
}

TweenHandle startTween(Disposable& target, std::vector<TweenEnd> ends, double seconds, const TweenOptions& options) {
    return TweenHandle(single<Tweens>().start(target, std::move(ends), seconds, options));
}

void removeTweens(const Disposable& target) { single<Tweens>().remove(target); }

void removeTweens(const Disposable& target, std::initializer_list<TweenProperty> properties) {
    for (const TweenProperty& property : properties) {
        single<Tweens>().remove(target, &property);
    }
}
