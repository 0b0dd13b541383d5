/*
 * Tells through _ready when the last playing animation has ended or all were cleared; each new one
 * resets it.
 */
#include "view/animations/GameAnimationsTracker.h"

void GameAnimationsTracker::registerPlayingAnimation(const Disposable& animation) {
    _playing.insert(&animation);
    _ready.reset();
}

void GameAnimationsTracker::setAnimationComplete(const Disposable& animation) {
    // An animation that clear() has already dropped changes nothing when it ends later.
    if (_playing.erase(&animation) > 0 && _playing.empty()) {
        _ready.setAsReady();
    }
}

void GameAnimationsTracker::clear() {
    _playing.clear();
    _ready.removeAll();
    _ready.setAsReady();
}
