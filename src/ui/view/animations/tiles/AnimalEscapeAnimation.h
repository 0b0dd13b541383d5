#pragma once

#include "view/animations/GameAnimation.h"
#include "view/animations/SkeletonAnimationWrapper.h"

// One of three animals, in a crate that it leaves when the animation plays.
class AnimalEscapeAnimation : public SkeletonAnimationWrapper, public GameAnimation {
public:
    AnimalEscapeAnimation();

protected:
    void onDispose() override;
};
