#pragma once

#include "runtime/Callback.h"
#include "runtime/Disposable.h"
#include "view/animations/AnimationsLibrary.h"

#include <array>

class DisplayObject;

// Plays a preset on an object, and can put the object back as it was.
class DisplayObjectAnimation : public Disposable {
public:
    explicit DisplayObjectAnimation(const AnimationPresetVO& preset) : _preset(preset) {}

    // The object takes its first state at once, whatever the delay.
    void play(std::shared_ptr<DisplayObject> object, double delay = 0, Callback<> onDone = {});

    // Stops all tweens of the object. Then the animation can play again.
    void reset();

    // What reset() goes back to is the object's present state.
    void updateOriginalState();

private:
    void tween_completeHandler();

    AnimationPresetVO _preset;
    std::shared_ptr<DisplayObject> _object;
    std::array<double, 6> _originalState;
    std::size_t _tweensLeft = 0;
    std::unique_ptr<Lifetime> _play; // only the last one counts
    Callback<> _onDone;
};
