/*
 * Wraps an armature so that one play has one end and one callback. play() clears what is left of
 * the previous play, listens to the armature and puts it on the skeleton clock. When the armature
 * completes, the handler disposes the wrapper, hides it or leaves it standing, depending on the
 * mode, and then sends the callback by a timer. The armature may be null, and each method that
 * touches it allows for that.
 */
#include "view/animations/SkeletonAnimationWrapper.h"

#include "display/FrameClock.h"
#include "runtime/Single.h"
#include "skeleton/SkeletonClock.h"

SkeletonAnimationWrapper::SkeletonAnimationWrapper(
    std::shared_ptr<Armature> armature, double scale, std::string animationName)
    : _armature(std::move(armature)), _animationName(std::move(animationName)) {
    setTouchable(false);
    if (_armature) {
        _armature->gotoAndStop(_animationName, 0);
        _armature->setScale(scale);
        addChild(_armature);
    }
}

void SkeletonAnimationWrapper::play(int count, Callback<> callback) {
    stop();
    // A disposed wrapper drops the new callback without calling it.
    if (disposed()) {
        return;
    }
    single<FrameClock>().timers().cancel(_callbackTimer);
    _playCallback = std::move(callback);
    if (_continuousMode) {
        setVisible(true);
    }
    if (!_armature) {
        // Without an armature a counted play ends here and now, while an endless one has no end to
        // report.
        if (count != 0) {
            armature_completedHandler();
        }
        return;
    }
    _armature->completedSignal.addFunction<&SkeletonAnimationWrapper::armature_completedHandler>(this);
    _armature->play(_animationName, count);
    single<SkeletonClock>().add(*_armature);
}

// Stopping is not an end: the handler is detached, so the callback of the play is not called.
void SkeletonAnimationWrapper::stop(bool keepFrame) {
    if (!_armature) {
        return;
    }
    single<SkeletonClock>().remove(*_armature);
    _armature->completedSignal.removeFunction<&SkeletonAnimationWrapper::armature_completedHandler>(this);
    if (_doNotHide && !keepFrame) {
        _armature->gotoAndStop(_animationName, 0);
    }
}

// In the hiding mode the wrapper stays invisible until play() shows it.
void SkeletonAnimationWrapper::enableContinuesMode(bool doNotHide) {
    _continuousMode = true;
    _doNotHide = doNotHide;
    if (!doNotHide) {
        setVisible(false);
    }
}

void SkeletonAnimationWrapper::setWidth(double width) {
    UIElement::setWidth(width);
    if (_armature) {
        _armature->setWidth(this->width());
    }
}

void SkeletonAnimationWrapper::setHeight(double height) {
    UIElement::setHeight(height);
    if (_armature) {
        _armature->setHeight(this->height());
    }
}

void SkeletonAnimationWrapper::onDispose() {
    // Must come before the reset, since stop() needs the armature to take it off the clock.
    stop();
    _armature.reset();
    if (_removeFromParentOnComplete) {
        removeFromParent();
    }
    UIElement::onDispose();
}

void SkeletonAnimationWrapper::armature_completedHandler() {
    // Taken out before dispose(), so that the callback no longer depends on the wrapper's fields.
    const Callback<> callback = std::exchange(_playCallback, {});
    if (!_continuousMode) {
        dispose();
    } else if (!_doNotHide) {
        setVisible(false);
    }
    if (callback) {
        // Not tied to the wrapper's lifetime, because the wrapper may just have disposed itself.
        // The timer is kept so that a new play can cancel it.
        _callbackTimer = single<FrameClock>().timers().once(1ms, callback);
    }
}
