/*
 * Shows a step as a popup and ties its opening and closing to the step. show() opens the popup,
 * and only when that is done does the base class start the character. The button closes the popup
 * first and calls closeDelegate afterwards.
 */
#include "view/tutorials/TutorialStepPopupView.h"

#include "assets/Assets.h"
#include "view/popups/AnimationAndTextPopup.h"
#include "view/tutorials/TutorialCharacterComponent.h"

// There is no continue field, so a tap beside the popup does not end the step.
void TutorialStepPopupView::build() {
    createBackground();
    createCharacter();
    _popup = create<AnimationAndTextPopup>(AnimationAndTextPopup::Content{.title = getStepText("title"),
        .description = getStepText(),
        .animation = &Assets::common().animations.tutorials,
        .armatureName = _data.armatureName,
        .animationName = _data.animationName,
        .secondAnimationName = _data.loopAnimationName,
        .okLabel = Assets::strings().common.tutorials.popupAwesomeButtonText,
        .okHandler = PopupHandler::to<&TutorialStepPopupView::popup_okHandler>(this)});
    addChild(_popup);
}

void TutorialStepPopupView::show() { _popup->open(Callback<>::to<&TutorialStepPopupView::popup_shownHandler>(this)); }

void TutorialStepPopupView::draw() {
    AbstractTutorialStepView::draw();
    _popup->setSize(width(), height());
}

void TutorialStepPopupView::popup_okHandler() {
    if (_character) {
        _character->stop();
    }
    // Keeps the button from being pressed again while the popup closes.
    _popup->setTouchable(false);
    _popup->close({lifetime(), [this] { closeDelegate.call(); }});
}
