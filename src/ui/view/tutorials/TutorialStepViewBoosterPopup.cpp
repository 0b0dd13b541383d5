/*
 * Plays an unlock animation over the slot and holds back the character and the continue line until
 * it has ended.
 */
#include "view/tutorials/TutorialStepViewBoosterPopup.h"

#include "assets/Assets.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/tutorials/TutorialCharacterComponent.h"

void TutorialStepViewBoosterPopup::build() {
    TutorialStepViewBoosterButton::build();
    if (_character) {
        _character->setVisible(false);
    }
    _animation = create<SkeletonAnimationWrapper>(Assets::common().animations.powerupUnlock.armature());
    _animation->enableContinuesMode();
    addChild(_animation);
}

void TutorialStepViewBoosterPopup::show() {
    _animation->play(1, Callback<>::to<&TutorialStepViewBoosterPopup::animation_completeHandler>(this));
    // The show() of the hole step is bypassed, as it would start the character at once; so the
    // arming is done here, and the target is watched during the animation too.
    armInteraction();
}

void TutorialStepViewBoosterPopup::draw() {
    TutorialStepViewBoosterButton::draw();
    const Rectangle& slot = _currentInteractiveObjectRect;
    _animation->setPosition(slot.x + slot.width / 2, slot.y + slot.height / 2);
}

void TutorialStepViewBoosterPopup::animation_completeHandler() {
    if (_character) {
        _character->setVisible(true);
    }
    AbstractTutorialStepView::show();
}
