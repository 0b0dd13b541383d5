/*
 * Tells the player how many coins connecting has brought and plays the coin animation once the
 * popup has appeared. The same number goes into the text and into the currency component; the
 * popup itself adds no coins to the model.
 */
#include "view/popups/friends/FacebookConnectRewardPopup.h"

#include "assets/Assets.h"
#include "runtime/Numbers.h"
#include "view/animations/BuyCoinsAnimation.h"
#include "view/components/CharacterComponent.h"
#include "view/components/text/UITextField.h"

FacebookConnectRewardPopup::FacebookConnectRewardPopup(
    std::uint32_t coins, CurrencyModel& currency, ComponentsFactory& factory)
    : AbstractStylePopup(AbstractStylePopupType::SMALL, false) {
    const auto& texts = Assets::strings().common.popups.facebookConnectRewardPopup;
    setTitle(texts.title);
    addBackgroundLine(false, 500, 1.5);
    addCurrencyComponent(currency, factory, {.withAddButton = false, .flyingCoins = coins});
    const auto description = addDescriptionField({.height = 150, .sizeMultiplier = 0.95});
    description->setY(190);
    description->setText(texts.getDescription(coins));
    _character = create<CharacterComponent>(CharacterComponent::WIN);
    _character->setScale(0.65);
    _character->setPosition(half(_contentContainer->width()), 815);
    _contentContainer->addChild(_character);
    addOkButton(ButtonStyle::GREEN_SMALL_BUTTON, Assets::strings().upperCase(texts.button));
    _elementsAnimator.addElement(description);
    _elementsAnimator.addElement(_character);
}

void FacebookConnectRewardPopup::onShowComplete() {
    // Started only now, when the popup stands in its final place. Nothing here waits for the
    // animation to end: the currency update and the base class follow as soon as play() returns.
    BuyCoinsAnimation::show(*this)->play({});
    _currencyComponent->updateCurrency();
    AbstractStylePopup::onShowComplete();
}
