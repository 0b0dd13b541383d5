/*
 * Adds an animation to the common layers of a step, and overrides the layout so that other parts
 * can be placed relative to it.
 */
#pragma once

#include "view/tutorials/AbstractTutorialStepView.h"

class SkeletonAnimationWrapper;

// Explains by an animation.
class TutorialStepAnimationView : public AbstractTutorialStepView {
public:
    using AbstractTutorialStepView::AbstractTutorialStepView;

    void draw() override;

protected:
    void build() override;
    Rectangle getReference(TutorialPlacementData::Type type) const override;

private:
    std::shared_ptr<SkeletonAnimationWrapper> _animation;
};
