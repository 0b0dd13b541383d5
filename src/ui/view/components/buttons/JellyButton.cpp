/*
 * Runs a pulse that keeps itself going: squash() flattens the container, its end calls spring(),
 * and the end of that calls squash() again with the pause. Both check _animating before they start
 * a tween, so clearing it ends the chain. When the button leaves NORMAL, rest() removes the tweens
 * and restores the scale; on the return to NORMAL a timer starts the chain anew.
 */
#include "view/components/buttons/JellyButton.h"

#include "display/FrameClock.h"
#include "runtime/Single.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"

void JellyButton::playAnimation(double delay) {
    if (!_animating) {
        _animating = true;
        _animationDelay = delay;
        // The first pulse comes without a pause. A call while it already pulses changes nothing,
        // not even the delay.
        squash(0);
    }
}

void JellyButton::stopAnimation() {
    single<FrameClock>().timers().cancel(_pulse);
    if (_animating) {
        _animating = false;
        rest();
    }
}

void JellyButton::stateChangeHandler(DisplayState state) {
    Button::stateChangeHandler(state);
    if (!_animating) {
        return;
    }
    auto& timers = single<FrameClock>().timers();
    // At most one restart may be pending, or two chains would run at once.
    timers.cancel(_pulse);
    if (state == DisplayState::NORMAL) {
        _pulse = timers.once(1ms, lifetime(), [this] { squash(_animationDelay); });
    } else {
        rest();
    }
}

void JellyButton::squash(double delay) {
    if (_animating && enabled() && state() == DisplayState::NORMAL) {
        tween(container(), {{SCALE_X, 1.1}, {SCALE_Y, 0.8}}, 0.25,
            {.delay = delay, .curve = "easeInQuad", .onDone = Callback<>::to<&JellyButton::spring>(this)});
    }
}

void JellyButton::spring() {
    if (_animating && enabled()) {
        tween(container(), {{SCALE_X, 1}, {SCALE_Y, 1}}, 0.9,
            {.curve = Curve("easeOutElastic").amplitude(0.2),
                .onDone = Callback<>(lifetime(), [this] { squash(_animationDelay); })});
    }
}

void JellyButton::rest() {
    removeTweens(container(), {SCALE_X, SCALE_Y});
    container().setScaleX(1);
    container().setScaleY(1);
}
