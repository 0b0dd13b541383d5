/*
 * Plays a set of skeleton animations, each in its own endless round of waiting and playing once.
 * wait() sets a timer, the timer starts the animation, and the animation's end calls wait() again.
 * The _playing flag keeps play() from starting a second round and lets stop() break the chain.
 */
#include "view/map/AreaAnimationsContainer.h"

#include "assets/AbstractAnimation.h"
#include "display/FrameClock.h"
#include "runtime/Random.h"
#include "util/log/Log.h"
#include "util/sprintf.h"
#include "view/animations/SkeletonAnimationWrapper.h"

AreaAnimationsContainer::AreaAnimationsContainer(
    const AbstractAnimation& source, const std::vector<MapAnimationConfig>& configs) {
    setTouchable(false);
    for (const MapAnimationConfig& config : configs) {
        const auto armature = source.getArmatureByName(config.armatureName);
        if (!armature) {
            Log::w(this, util::sprintf("Armature '%s' is not found in the atlas", config.armatureName));
            continue;
        }
        const auto animation = create<SkeletonAnimationWrapper>(armature, 2);
        animation->enableContinuesMode(true);
        addChild(animation);
        // Timers and callbacks hold references to these elements, so the vector mustn't grow or
        // shrink once play() has been called.
        _decorations.push_back({animation, config, {}});
    }
}

void AreaAnimationsContainer::play() {
    if (!std::exchange(_playing, true)) {
        for (Decoration& decoration : _decorations) {
            wait(decoration);
        }
    }
}

void AreaAnimationsContainer::stop() {
    // Cleared first, so that an animation ending late finds it false and sets no new timer.
    _playing = false;
    for (Decoration& decoration : _decorations) {
        single<FrameClock>().timers().cancel(decoration.timer);
        decoration.animation->stop();
    }
}

void AreaAnimationsContainer::wait(Decoration& decoration) {
    if (!_playing) {
        return; // the end of an animation comes a moment late
    }
    double delay = decoration.config.delay;
    if (const auto& range = decoration.config.delayRange) {
        // A range replaces the fixed delay: from 2 to 6 seconds, a random 0.25 gives 3.
        delay = range->first + single<IRandom>().next() * (range->second - range->first);
    }
    decoration.timer =
        single<FrameClock>().timers().once(std::chrono::duration<double>(delay), lifetime(), [this, &decoration] {
            decoration.animation->play(1, {lifetime(), [this, &decoration] { wait(decoration); }});
        });
}
