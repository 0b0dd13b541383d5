/*
 * Fills a framed popup from a Content value, with a text and, if asked for, a figure and an OK
 * button. The figure is set up in the constructor but starts only when the popup is shown, and it
 * stops when closing begins.
 */
#include "view/popups/AnimationAndTextPopup.h"

#include "assets/AbstractAnimation.h"
#include "runtime/Numbers.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/components/factories/TextFactory.h"

AnimationAndTextPopup::AnimationAndTextPopup(const Content& content)
    : AbstractStylePopup(content.type, content.withCloseButton), _secondAnimationName(content.secondAnimationName) {
    setTitle(content.title);
    const auto description = addDescriptionField({.height = isBig() ? 360.0 : 270.0,
        .sizeMultiplier = isBig() ? 1 : 0.8,
        .color = TextFactory::PURPLE_COLOR});
    // For BIG the field lands at 1308 - 360 - 150 + 60 + 27 = 885, for SMALL at 956 - 270 - 150 +
    // 60 + 27 = 623.
    description->setY(description->y() + 27);
    description->setText(content.description);
    // Without a label there is no button, and okHandler is then ignored, because setOkHandler()
    // needs one.
    if (!content.okLabel.empty()) {
        addOkButton(ButtonStyle::GREEN_BIG_BUTTON, content.okLabel);
        setOkHandler(content.okHandler);
    }
    if (content.animation) {
        _animation = create<SkeletonAnimationWrapper>(content.animation->getArmatureByName(content.armatureName),
            SkeletonAnimationWrapper::DEFAULT_SCALE_FACTOR, content.animationName);
        _animation->enableContinuesMode(true);
        _animation->setPosition(
            half(_contentContainer->width()), half(_contentContainer->height()) + (isBig() ? 180 : -70));
        _contentContainer->addChild(_animation);
    }
}

void AnimationAndTextPopup::close(Callback<> onClosed) {
    if (_animation) {
        _animation->stop(true);
    }
    AbstractStylePopup::close(std::move(onClosed));
}

void AnimationAndTextPopup::onShowComplete() {
    AbstractStylePopup::onShowComplete();
    if (_animation) {
        const bool goesOn = !_secondAnimationName.empty();
        // The first animation plays once, and its end starts the second if one is named.
        _animation->play(
            1, goesOn ? Callback<>::to<&AnimationAndTextPopup::playSecondAnimation>(this) : Callback<>());
    }
}

// Runs only as the callback of _animation, so the figure exists here.
void AnimationAndTextPopup::playSecondAnimation() {
    _animation->setAnimationName(_secondAnimationName);
    _animation->play(0);
}
