/*
 * Builds a small popup that explains the dead end and offers two ways out, a green retry button
 * and a red quit button. The constructor sets up title, text and buttons, and open adds a sound to
 * the opening of the base class. A retry leaves through the OK handler, a quit through
 * showConfirmation.
 */
#include "view/popups/level/NotPossibleGameUnsolvablePopup.h"

#include "assets/Assets.h"
#include "view/components/factories/TextFactory.h"
#include "view/popups/PopupButtonsGroup.h"
#include "view/popups/WideTitleComponent.h"
#include "view/sound/SoundController.h"

NotPossibleGameUnsolvablePopup::NotPossibleGameUnsolvablePopup()
    : AbstractWideTitleAndButtonsPopup(Band::SMALL, false, -150) {
    const auto& strings = Assets::strings().common;
    const auto& texts = strings.popups.gameUnsolvablePopup;
    _title->setText(Assets::strings().upperCase(texts.title));
    const auto description = create<UITextField>(UITextFieldSettings{.font = UITextFonts::BIG_FONT,
        .sizeMultiplier = 0.9,
        .color = TextFactory::BROWN_DARK_COLOR,
        .wordWrap = true,
        .autoScale = true});
    description->setText(texts.descriptionNotPossible);
    // The text wraps and scales itself within this rectangle, so its place does not depend on how
    // long the translation is.
    description->setRect({137, 90, 825, 240});
    _contentContainer->addChild(description);
    // The OK button serves as retry here, so it runs the handler that setRetryHandler stores as
    // the OK handler.
    addOkButton(ButtonStyle::GREEN_BIG_BUTTON, strings.buttons.retryLabel);
    _buttons->addButton(ButtonStyle::RED_SMALL_BUTTON, strings.buttons.quitLabel)
        ->triggeredSignal()
        .addFunction<&NotPossibleGameUnsolvablePopup::quitButton_triggeredHandler>(this);
}

void NotPossibleGameUnsolvablePopup::open(Callback<> onShown) {
    AbstractWideTitleAndButtonsPopup::open(std::move(onShown));
    SoundController::playSound(Assets::common().sounds.layoutFailPopupOpen);
}

// The life is lost either way, so nobody asks.
void NotPossibleGameUnsolvablePopup::quitButton_triggeredHandler() {
    showConfirmation(GameQuitConfirmationPopup::Type::LOSE_LIFE_TYPE);
}
