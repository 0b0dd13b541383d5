#pragma once

#include "tween/Tween.h"

// All running and waiting tweens: single<Tweens>(). They run on the frame clock.
class Tweens : public Disposable {
public:
    Tweens();

    std::shared_ptr<RunningTween> start(
        Disposable& target, std::vector<TweenEnd> ends, double seconds, const TweenOptions& options);
    // None stands for all properties.
    void remove(const Disposable& target, const TweenProperty* property = nullptr);

    void advance(double seconds);

private:
    double _now = 0;
    std::vector<std::shared_ptr<RunningTween>> _tweens;
};
