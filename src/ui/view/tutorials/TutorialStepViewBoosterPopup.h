#pragma once

#include "view/tutorials/TutorialStepViewBoosterButton.h"

// Unlocks a new item in its slot, and then tells what it does.
class TutorialStepViewBoosterPopup : public TutorialStepViewBoosterButton {
public:
    using TutorialStepViewBoosterButton::TutorialStepViewBoosterButton;

    void show() override;
    void draw() override;

protected:
    void build() override;

private:
    void animation_completeHandler();

    std::shared_ptr<SkeletonAnimationWrapper> _animation;
};
