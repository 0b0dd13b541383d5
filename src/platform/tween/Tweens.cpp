/*
 * Owns the tweens and steps them with a clock of its own, which is the sum of the frame times.
 * Starting, removing and stopping only change the runs of a tween; the list itself shrinks in
 * advance() alone, after all steps are done.
 */
#include "tween/Tweens.h"

#include "display/FrameClock.h"
#include "runtime/Single.h"
#include "tween/RunningTween.h"

#include <algorithm>

Tweens::Tweens() { single<FrameClock>().advancedSignal.addFunction<&Tweens::advance>(this); }

std::shared_ptr<RunningTween> Tweens::start(
    Disposable& target, std::vector<TweenEnd> ends, double seconds, const TweenOptions& options) {
    // Counted from the latest frame: with _now at 10 and a delay of 0.5 it begins at 10.5.
    const auto tween =
        std::make_shared<RunningTween>(target, std::move(ends), _now + options.delay, seconds, options);
    if (!options.free) {
        for (const auto& other : _tweens) {
            if (other->obeys(target) && other->overlaps(*tween)) {
                other->removePropertiesOf(*tween);
            }
        }
    }
    // Added after the loop, or it would overlap with itself and lose its own properties.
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
        // A copy of the pointer, because a callback may start a tween, and the growing vector
        // would then move its elements.
        const auto tween = _tweens[i];
        tween->step(_now);
    }
    std::erase_if(_tweens, [](const auto& tween) { return tween->ended(); });
}

void TweenHandle::stop() {
    // Once the tween has been dropped the lock fails, and stopping does nothing.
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
