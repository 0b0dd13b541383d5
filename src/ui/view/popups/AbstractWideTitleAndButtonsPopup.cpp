/*
 * Adds a ribbon, a row of buttons and a close button to the band popup. A tap on OK goes straight
 * to its handler, but the close button first opens the quit confirmation, and only its callback
 * leads to the close handler. The OK button pulses from the end of the opening until the closing
 * begins.
 */
#include "view/popups/AbstractWideTitleAndButtonsPopup.h"

#include "assets/Assets.h"
#include "runtime/Numbers.h"
#include "view/popups/PopupButtonsGroup.h"
#include "view/popups/WideTitleComponent.h"
#include "view/sound/SoundController.h"

AbstractWideTitleAndButtonsPopup::AbstractWideTitleAndButtonsPopup(
    Band band, bool withCloseButton, int verticalOffset)
    : AbstractWideStylePopup(band, verticalOffset), _title(create<WideTitleComponent>()),
      _buttons(create<PopupButtonsGroup>()) {
    const double width = _contentContainer->width();
    _title->setSize(700, _title->height());
    _title->setPivotX(half(_title->width()));
    _title->setPivotY(half(_title->height()));
    // The pivot is the ribbon's centre, so at y = 0 half of it stands above the content.
    _title->setPosition(half(width), 0);
    _contentContainer->addChild(_title);

    _buttons->setPosition(half(width), _contentContainer->height() - 100);
    _contentContainer->addChild(_buttons);
    // The sign follows the side from which the band enters, which is below for a negative offset.
    _elementsAnimator.addElement(_buttons, verticalOffset < 0 ? -1.5 : 1.5);

    if (withCloseButton) {
        const auto closeButton = create<Button>(Assets::common().textures.gui.popup_close_button.get());
        closeButton->setPreventMultiTap(true);
        // Starts where the content ends on the right, centred on its upper edge: a button 120 high
        // gets y = -60.
        closeButton->setPosition(width, half(-closeButton->height()));
        closeButton->triggeredSignal().addFunction<&AbstractWideTitleAndButtonsPopup::closeButton_triggeredHandler>(
            this);
        _contentContainer->addChild(closeButton);
    }
}

void AbstractWideTitleAndButtonsPopup::close(Callback<> onClosed) {
    if (_okButton) {
        _okButton->stopAnimation();
    }
    AbstractWideStylePopup::close(std::move(onClosed));
}

std::shared_ptr<StyleButton> AbstractWideTitleAndButtonsPopup::addOkButton(
    ButtonStyle style, const std::string& label, std::shared_ptr<DisplayObject> icon) {
    _okButton = _buttons->addButton(style, label, std::move(icon));
    // The handler is looked up at the tap, so setOkHandler() may be called before or after this.
    _okButton->triggeredSignal().addFunction<&AbstractWideTitleAndButtonsPopup::okButton_triggeredHandler>(this);
    return _okButton;
}

void AbstractWideTitleAndButtonsPopup::showConfirmation(GameQuitConfirmationPopup::Type type) {
    // The confirmation takes this popup off the layer while it asks, and runs the callback only
    // once the player has confirmed.
    GameQuitConfirmationPopup::show({lifetime(), [this] { internalQuitButtonHandler(); }}, type);
}

void AbstractWideTitleAndButtonsPopup::internalQuitButtonHandler() {
    SoundController::playSound(Assets::common().sounds.layoutFailPopupClose);
    // Without a close handler this sends the popup's own close signal.
    callHandler(_closeHandler);
}

void AbstractWideTitleAndButtonsPopup::onShowComplete() {
    if (_okButton) {
        _okButton->playAnimation();
    }
    AbstractWideStylePopup::onShowComplete();
}
