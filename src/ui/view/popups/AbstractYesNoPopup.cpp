/*
 * Puts a No and a Yes button into the framed popup and leaves out the close button, so the
 * question is answered with one of the two. Both taps go to virtual handlers that subclasses can
 * replace.
 */
#include "view/popups/AbstractYesNoPopup.h"

#include "assets/StringsAssetsBundle.h"
#include "runtime/Single.h"
#include "view/popups/PopupButtonsGroup.h"

AbstractYesNoPopup::AbstractYesNoPopup(
    AbstractStylePopupType type, const std::string& title, const std::string& yesLabel, const std::string& noLabel)
    : AbstractStylePopup(type, false) {
    setTitle(title);
    const auto& labels = single<StringsAssetsBundle>().common.buttons;
    _buttons->addButton(ButtonStyle::RED_SMALL_BUTTON, noLabel.empty() ? std::string(labels.noLabel) : noLabel)
        ->triggeredSignal()
        .addFunction<&AbstractYesNoPopup::internalNoButtonHandler>(this);
    // This button is kept apart from the OK button of the base class, so setYesHandler() serves it
    // and setOkHandler() does not.
    _yesButton = _buttons->addButton(
        ButtonStyle::GREEN_SMALL_BUTTON, yesLabel.empty() ? std::string(labels.yesLabel) : yesLabel);
    _yesButton->triggeredSignal().addFunction<&AbstractYesNoPopup::internalYesButtonHandler>(this);
}

void AbstractYesNoPopup::open(Callback<> onShown) {
    AbstractStylePopup::open(std::move(onShown));
    // Yes pulses from the start of the opening, while an OK button waits until the popup is shown.
    _yesButton->playAnimation();
}

void AbstractYesNoPopup::close(Callback<> onClosed) {
    _yesButton->stopAnimation();
    AbstractStylePopup::close(std::move(onClosed));
}
