/*
 * Keeps a set of running animations beside a ready delegate: registering one resets the delegate,
 * and the end of the last one makes it ready again.
 */
#include "view/animations/PlayingAnimationsTracker.h"

#include "view/animations/IAnimation.h"

void PlayingAnimationsTracker::registerPlayingAnimation(IAnimation& animation) {
    _playing.insert(&animation);
    _ready.reset();
    animation.animationCompleteDelegate.addFunction<&PlayingAnimationsTracker::animation_completeHandler>(this);
}

void PlayingAnimationsTracker::clear() {
    _playing.clear();
    // The listeners go first, or setting the delegate ready would call them.
    _ready.removeAll();
    _ready.setAsReady();
}

void PlayingAnimationsTracker::animation_completeHandler(IAnimation& animation) {
    if (_playing.erase(&animation) > 0 && _playing.empty()) {
        _ready.setAsReady();
    }
}
