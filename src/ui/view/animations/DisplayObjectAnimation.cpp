/*
 * Puts an object into a preset's first state and tweens it back to the state it had before. That
 * state is read once per play and serves both as the end of the tweens and as what reset()
 * restores.
 */
#include "view/animations/DisplayObjectAnimation.h"

#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "util/log/Log.h"

namespace {

struct PresetProperty {
    TweenProperty property;
    std::optional<double> TweenEntryVO::*value;
    bool isOffset = false;
};

// The index of a property here is also its index in _originalState, so both need the same size.
const std::array<PresetProperty, 6> PROPERTIES = {{
    {X, &TweenEntryVO::x, true},
    {Y, &TweenEntryVO::y, true},
    {SCALE_X, &TweenEntryVO::scaleX},
    {SCALE_Y, &TweenEntryVO::scaleY},
    {ROTATION, &TweenEntryVO::rotation},
    {ALPHA, &TweenEntryVO::alpha},
}};

} // namespace

void DisplayObjectAnimation::play(std::shared_ptr<DisplayObject> object, double delay, Callback<> onDone) {
    if (_object) {
        Log::w(this, "Cannot play the same animation twice!");
    }
    _object = std::move(object);
    _onDone = std::move(onDone);
    _tweensLeft = _preset.tweens.size();
    // Replacing the lifetime cuts off the callbacks of an earlier play, which would otherwise
    // count down the new _tweensLeft.
    _play = std::make_unique<Lifetime>();
    // Has to come before the loop, which overwrites the object's values.
    updateOriginalState();

    for (const TweenEntryVO& entry : _preset.tweens) {
        std::vector<TweenEnd> ends;
        for (std::size_t i = 0; i < PROPERTIES.size(); ++i) {
            const auto& [property, member, isOffset] = PROPERTIES[i];
            if (const auto& told = entry.*member) {
                ends.push_back({property, _originalState[i]});
                // With showStar1 an object at x = 500 jumps to 100 and returns to 500, while its
                // scale becomes 8 whatever it was.
                property.write(*_object, isOffset ? _originalState[i] + *told : *told);
            }
        }
        const Callback<> end(*_play, [this] { tween_completeHandler(); });
        startTween(*_object, std::move(ends), entry.time,
            {.delay = delay + entry.delay, .curve = entry.curve, .onDone = end});
    }
}

void DisplayObjectAnimation::reset() {
    if (_object) {
        // Tweens still running would overwrite the restored values.
        removeTweens(*_object);
        for (std::size_t i = 0; i < PROPERTIES.size(); ++i) {
            PROPERTIES[i].property.write(*_object, _originalState[i]);
        }
        _object.reset();
    }
}

void DisplayObjectAnimation::updateOriginalState() {
    for (std::size_t i = 0; i < PROPERTIES.size(); ++i) {
        _originalState[i] = PROPERTIES[i].property.read(*_object);
    }
}

void DisplayObjectAnimation::tween_completeHandler() {
    if (--_tweensLeft == 0) {
        _onDone();
    }
}
