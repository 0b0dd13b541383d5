#pragma once

#include "view/animations/GameAnimation.h"
#include "view/animations/SkeletonAnimationWrapper.h"

// One of three animals, in a crate that it leaves when the animation plays.
class AnimalEscapeAnimation : public GameAnimation<SkeletonAnimationWrapper> {
public:
    AnimalEscapeAnimation();
};
