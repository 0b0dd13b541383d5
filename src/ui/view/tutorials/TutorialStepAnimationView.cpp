/*
 * Puts an animation between the continue line and the character, and offers its position as the
 * reference for placing those two.
 */
#include "view/tutorials/TutorialStepAnimationView.h"

#include "assets/Assets.h"
#include "view/animations/SkeletonAnimationWrapper.h"

void TutorialStepAnimationView::build() {
    createBackground();
    createContinueField();
    _animation =
        create<SkeletonAnimationWrapper>(Assets::common().animations.tutorials.getArmatureByName(_data.armatureName),
            SkeletonAnimationWrapper::DEFAULT_SCALE_FACTOR, _data.animationName);
    _animation->enableContinuesMode(true);
    _animation->play(0);
    addChild(_animation);
    createCharacter();
}

void TutorialStepAnimationView::draw() {
    if (_data.animationPlacement) { // first, as others may refer to it
        const Rectangle place = getRectForPlacement(*_data.animationPlacement);
        _animation->setPosition(place.x, place.y);
    }
    AbstractTutorialStepView::draw();
}

Rectangle TutorialStepAnimationView::getReference(TutorialPlacementData::Type) const {
    // A reference without size is a point: pivot 0.5 centres the placed thing on it, pivot 0 lets
    // it start there.
    return {_animation->x(), _animation->y(), 0, 0};
}
