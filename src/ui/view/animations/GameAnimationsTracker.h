#pragma once

#include "util/delegate/EmptyReadyDelegate.h"

#include <set>

// Knows which animations of the play screen are still playing, and who waits for the end of them all. There is one,
// single<GameAnimationsTracker>().
class GameAnimationsTracker {
public:
    GameAnimationsTracker() { _ready.setAsReady(); }

    void registerPlayingAnimation(const Disposable& animation);
    void setAnimationComplete(const Disposable& animation);

    // At once when nothing plays.
    void callWhenAllAnimationsAreDone(const Callback<>& listener) { _ready.callWhenReady(listener); }

    // Forgets the animations and those who wait.
    void clear();

private:
    std::set<const Disposable*> _playing;
    EmptyReadyDelegate _ready;
};
