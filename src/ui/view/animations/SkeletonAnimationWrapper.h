#pragma once

#include "display/Stage.h"
#include "runtime/Timers.h"
#include "skeleton/Armature.h"
#include "view/components/UIElement.h"

// Plays a skeletal animation. Unless told otherwise it disposes itself at the end, for effects that play once and
// vanish. It lets touches through.
class SkeletonAnimationWrapper : public UIElement {
public:
    // The art is drawn for a screen whose shorter side measures 570.
    static constexpr double DEFAULT_SCALE_FACTOR = Stage::SHORT_SIDE / 570;

    // Without an armature it shows nothing, and ends at once.
    explicit SkeletonAnimationWrapper(std::shared_ptr<Armature> armature, double scale = DEFAULT_SCALE_FACTOR,
        std::string animationName = "animation");

    // For the next plays.
    void setAnimationName(std::string animationName) { _animationName = std::move(animationName); }

    // From the beginning, so many times; 0 is without end. The callback comes a moment after the end, even when the
    // wrapper has disposed itself. One that still waits is forgotten by the next play.
    void play(int count = 1, Callback<> callback = {});

    void stop(bool keepFrame = false);

    // Leaves its parent when it disposes itself.
    void removeFromParentAfterComplete() { _removeFromParentOnComplete = true; }
    // Can be played again: at the end it hides, or stays as it is and goes back to the first frame when stopped.
    void enableContinuesMode(bool doNotHide = false);

    // These stretch the art.
    void setWidth(double width) override;
    void setHeight(double height) override;

protected:
    void onDispose() override;

private:
    void armature_completedHandler();

    std::shared_ptr<Armature> _armature;
    std::string _animationName;
    Callback<> _playCallback;
    TimerId _callbackTimer; // from the end until the callback comes
    bool _removeFromParentOnComplete = false;
    bool _continuousMode = false;
    bool _doNotHide = false;
};
