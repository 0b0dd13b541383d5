/*
 * Builds a popup that presents connecting to Facebook and lets the player do it there and then.
 * The constructor lays out the texts, the character and the button, then hands the button to a
 * controller together with the Facebook and network state. Opening has that controller refresh the
 * button before the base class shows the popup.
 */
#include "view/popups/friends/FacebookConnectPopup.h"

#include "assets/Assets.h"
#include "model/facebook/FBConnectRewardModel.h"
#include "runtime/Numbers.h"
#include "view/components/CharacterComponent.h"
#include "view/components/social/FacebookConnectButton.h"
#include "view/components/text/UITextField.h"
#include "view/popups/PopupButtonsGroup.h"

FacebookConnectPopup::FacebookConnectPopup(FacebookModel& facebook, NetworkState& network,
    FBConnectRewardModel& reward, CurrencyModel& currency, ComponentsFactory& factory)
    : AbstractStylePopup(AbstractStylePopupType::NEW_BIG) {
    const auto& texts = Assets::strings().common.popups.facebookConnectPopup;
    setTitle(texts.title);
    addBackgroundLine(false, 745, 1.5);
    addCurrencyComponent(currency, factory);
    const auto description = addDescriptionField({.height = 350, .sizeMultiplier = 0.85});
    description->setY(175);
    // While the reward is still to be had, the text names its coins; once it is granted, the plain
    // description stands instead. The choice is made here once and not again on opening.
    description->setText(reward.isGranted() ? std::string(texts.description)
                                            : texts.getRewardDescription(reward.fbConnectCoinRewardAmount()));
    _character = create<CharacterComponent>(CharacterComponent::SHOW);
    _character->setScale(0.65);
    _character->setPosition(half(_contentContainer->width()), 1010);
    _contentContainer->addChild(_character);
    const auto button = create<FacebookConnectButton>(reward);
    _buttons->addCustomButton(button);
    _connectionController = std::make_unique<FacebookConnectionController>(*button, facebook, network);
    _elementsAnimator.addElement(description);
    _elementsAnimator.addElement(_character);
}

void FacebookConnectPopup::open(Callback<> onShown) {
    // Comes first, so that the button is up to date before the popup begins to appear.
    _connectionController->updateButtonsState();
    AbstractStylePopup::open(std::move(onShown));
}
