#pragma once

#include "util/delegate/EmptyReadyDelegate.h"

#include <set>

class IAnimation;

// Knows which animations are still playing, and who waits for the end of them all.
class PlayingAnimationsTracker : public Disposable {
public:
    PlayingAnimationsTracker() { _ready.setAsReady(); }

    // The animation has started, and will tell its end.
    void registerPlayingAnimation(IAnimation& animation);

    // At once when nothing plays.
    void callWhenAllAnimationsAreDone(const Callback<>& listener) { _ready.callWhenReady(listener); }

    // Forgets the animations and those who wait.
    void clear();

private:
    void animation_completeHandler(IAnimation& animation);

    std::set<const IAnimation*> _playing;
    EmptyReadyDelegate _ready;
};
