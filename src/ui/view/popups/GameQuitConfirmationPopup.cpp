/*
 * Asks whether the player really wants to quit, while the popup that led here is kept hidden in
 * _askingPopup. Returning hands that popup back to the layer; quitting shows a farewell and then
 * passes it to the quit handler. Whoever takes it empties the member, so that it has one owner at
 * a time.
 */
#include "view/popups/GameQuitConfirmationPopup.h"

#include "assets/StringsAssetsBundle.h"
#include "runtime/Numbers.h"
#include "runtime/Single.h"
#include "view/components/text/UITextField.h"
#include "view/popups/PopupButtonsGroup.h"
#include "view/popups/PopupsLayer.h"

namespace {

const StringsAssetsBundle& strings() { return single<StringsAssetsBundle>(); }
const GameQuitConfirmationPopupStrings& quitTexts() { return strings().common.popups.gameQuitConfirmationPopup; }

} // namespace

void GameQuitConfirmationPopup::show(PopupHandler quitHandler, Type type) {
    auto& layer = *PopupsLayer::getInstance();
    // The asking popup has to be hidden before the confirmation is added, because it is the active
    // one only until then.
    auto askingPopup = layer.hideActivePopup();
    layer.add(create<GameQuitConfirmationPopup>(std::move(askingPopup), std::move(quitHandler), type));
}

// Yes stands for returning and No for quitting, so the green, pulsing button keeps the player in
// the game. LOSE_LIFE_TYPE counts as confirmed from the start, and open() then skips the question.
GameQuitConfirmationPopup::GameQuitConfirmationPopup(
    std::shared_ptr<AbstractPopup> askingPopup, PopupHandler quitHandler, Type type)
    : AbstractYesNoPopup(AbstractStylePopupType::BIG, quitTexts().askConfirmTitle,
          strings().upperCase(strings().common.buttons.returnLabel),
          strings().upperCase(strings().common.buttons.quitLabel)),
      _askingPopup(std::move(askingPopup)), _quitHandler(std::move(quitHandler)),
      _descriptionField(addDescriptionField({.sizeMultiplier = 0.95})), _quitConfirmed(type == Type::LOSE_LIFE_TYPE) {
    // Raises the text from the 1118 that addDescriptionField() works out for a BIG popup.
    _descriptionField->setY(1050);
    _descriptionField->setText(quitTexts().askConfirmText);
    setCharacter(CharacterComponent::WARN);
}

void GameQuitConfirmationPopup::open(Callback<> onShown) {
    if (_quitConfirmed) { // at once, also when another popup has interrupted it
        // An earlier closing may have left the popup out of sight, and no tween brings it in on
        // this path.
        setWayLeft(0);
        sayFarewell();
    } else {
        AbstractYesNoPopup::open(std::move(onShown));
    }
}

void GameQuitConfirmationPopup::internalYesButtonHandler() {
    if (_askingPopup) {
        // Emptying the member keeps onDispose() from disposing a popup that is back on the layer.
        PopupsLayer::getInstance()->add(std::exchange(_askingPopup, {}));
    }
    sendCloseSignal();
}

void GameQuitConfirmationPopup::onDispose() {
    AbstractYesNoPopup::onDispose();
    // Still set only if the player has neither returned nor quit, and then nobody else would
    // dispose the hidden popup.
    if (_askingPopup) {
        _askingPopup->dispose();
    }
}

void GameQuitConfirmationPopup::setCharacter(CharacterComponent::Mood mood) {
    if (_character) {
        _character->removeFromParent();
    }
    _character = create<CharacterComponent>(mood);
    _character->setScale(0.9);
    _character->setPosition(half(_contentContainer->width() - _character->width()), 950);
    _contentContainer->addChild(_character);
}

void GameQuitConfirmationPopup::sayFarewell() {
    // Remembered so that a popup that is opened again goes on with the farewell instead of asking
    // once more.
    _quitConfirmed = true;
    _elementsAnimator.cancel();
    _buttons->setVisible(false);
    setTitle(quitTexts().quitConfirmedTitle);
    _descriptionField->setText(quitTexts().quitConfirmedText);
    setCharacter(CharacterComponent::SAD);
    _character->playAndStay(1, Callback<>::to<&GameQuitConfirmationPopup::quit>(this));
}

void GameQuitConfirmationPopup::quit() {
    sendCloseSignal();
    // A second call finds nothing here and does no harm to a popup already handled.
    if (const auto popup = std::exchange(_askingPopup, {})) {
        _quitHandler(*popup);
        // The handler may have put the popup back on the layer, which then keeps it; otherwise its
        // life ends here.
        if (!PopupsLayer::getInstance()->holds(popup)) {
            popup->dispose();
        }
    }
}
