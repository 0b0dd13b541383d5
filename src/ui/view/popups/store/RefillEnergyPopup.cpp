/*
 * Shows how many lives are missing and offers two ways to get them. The energy model drives the
 * display: its changedDelegate leads to energy_changedHandler, which either rewrites the number or
 * starts to close the popup. A purchase goes from the button through the currency action to
 * refillEnergy, and the popup closes by way of the model's new state, not from the purchase code.
 * Asking friends closes it at once and opens another popup.
 */
#include "view/popups/store/RefillEnergyPopup.h"

#include "actions/AbstractAction.h"
#include "assets/Assets.h"
#include "display/Image.h"
#include "model/inventory/IInventoryModel.h"
#include "model/inventory/energy/EnergyModel.h"
#include "runtime/Numbers.h"
#include "service/network/NetworkState.h"
#include "tracking/ActionsTracker.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/ComponentsFactory.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/icons/CurrencyIcon.h"
#include "view/components/images/ImageSimple.h"
#include "view/popups/AlertPopup.h"
#include "view/popups/PopupButtonsGroup.h"
#include "view/popups/PopupsLayer.h"

namespace {

// Each action is sent with the level the user has at that moment.
void track(const std::string& action) {
    ActionsTracker::trackAction(LivesAddLivesUiTrackingAction(action, ActionsTracker::currentUserLevel()));
}

} // namespace

RefillEnergyPopup::RefillEnergyPopup(
    IInventoryModel& inventory, const NetworkState& network, ComponentsFactory& factory)
    : AbstractStylePopup(AbstractStylePopupType::SMALL), _inventory(inventory), _network(network), _factory(factory) {
    const CommonStrings& texts = Assets::strings().common;
    setTitle(texts.refillEnergyPopupTitle);
    addBackgroundLine(false, 380, 1.5);
    addHeart();
    _buttons->addButton(ButtonStyle::BLUE_SMALL_BUTTON, texts.buttons.askFriendsLabel)
        ->triggeredSignal()
        .addFunction<&RefillEnergyPopup::askButton_triggeredHandler>(this);
    const auto price = create<CurrencyIcon>(inventory.energy().fullRefillPrice(), CurrencyIcon::SMALL_TYPE);
    const auto refillButton = _buttons->addButton(ButtonStyle::GREEN_SMALL_BUTTON, texts.buttons.refillLabel, price);
    refillButton->setTapSound(Assets::common().sounds.buyButton);
    refillButton->triggeredSignal().addFunction<&RefillEnergyPopup::refillButton_triggeredHandler>(this);
    addCurrencyComponent(inventory.currency(), factory);
    inventory.energy().changedDelegate.addFunction<&RefillEnergyPopup::energy_changedHandler>(this);
    // Called by hand to show the first number. addHeart has to come earlier, because it creates
    // the _missingLives that this writes to.
    energy_changedHandler();
}

void RefillEnergyPopup::open(Callback<> onShown) {
    AbstractStylePopup::open(std::move(onShown));
    // The number stays invisible for 0.35 and then fades in over 0.2, so it is fully there at
    // 0.55. The heart around it is animated separately, through _elementsAnimator.
    _missingLives->setAlpha(0);
    tween(*_missingLives, {{ALPHA, 1}}, 0.2, {.delay = 0.35, .curve = "easeOutQuad"});
}

void RefillEnergyPopup::internalCloseButtonHandler() {
    track("lives_close");
    AbstractStylePopup::internalCloseButtonHandler();
}

void RefillEnergyPopup::addHeart() {
    const auto picture = create<Image>(Assets::common().textures.gui.heart_big_icon);
    const auto heart = create<UIElement>();
    heart->setSize(picture->width(), picture->height());
    heart->setPosition(half(_contentContainer->width() - heart->width()), 340);
    heart->addChild(picture);
    _missingLives = create<UITextField>(UITextFieldSettings{.font = UITextFonts::BIG_FONT,
        .sizeMultiplier = 1.5,
        .color = TextFactory::WHITE_COLOR,
        .boundsAlign = true});
    // The box is 20 lower than the heart, which puts its middle 10 above the heart's own.
    _missingLives->setSize(heart->width(), heart->height() - 20);
    heart->addChild(_missingLives);
    _contentContainer->addChild(heart);
    _elementsAnimator.addElement(heart, 2);
}

void RefillEnergyPopup::energy_changedHandler() {
    // Zero counts as false here, so the first branch handles 1 and more: 3 missing lives read
    // "+3".
    if (const std::uint32_t missing = _inventory.energy().missingAmount()) {
        _missingLives->setText("+" + std::to_string(missing));
    } else {
        // Taps are off while the popup waits for afterPayment, so nothing more can be bought or
        // asked for in between. closeIfFull then decides whether it really closes.
        setTouchable(false);
        afterPayment(Callback<>::to<&RefillEnergyPopup::closeIfFull>(this));
    }
}

// Lives that couldn't be stored are missing again.
void RefillEnergyPopup::closeIfFull() {
    if (_inventory.energy().isFull()) {
        sendCloseSignal();
    } else {
        // Takes back the setTouchable(false) of energy_changedHandler; without it a popup that
        // stays open would ignore every tap.
        setTouchable(true);
    }
}

// Only pays. The lives are filled up in currency_boughtHandler, once the action has completed.
void RefillEnergyPopup::refillButton_triggeredHandler() {
    track("lives_purchase");
    _factory.performBuyCurrencyAction(_inventory.energy().fullRefillPrice())
        ->triggerOnComplete<&RefillEnergyPopup::currency_boughtHandler>(this);
}

void RefillEnergyPopup::currency_boughtHandler(const AbstractAction& action) {
    // After a failed payment no lives are added and this handler leaves the popup open.
    if (action.success()) {
        _inventory.refillEnergy(); // and full lives close the popup
    }
}

void RefillEnergyPopup::askButton_triggeredHandler() {
    auto& layer = *PopupsLayer::getInstance();
    // Checked before tracking, so a tap without a network isn't counted as a request. The alert is
    // added while this popup stays open.
    if (!_network.isNetworkReachable()) {
        layer.add(create<AlertPopup>(AlertPopup::NO_INTERNET), {.forced = true});
        return;
    }
    track("lives_request");
    sendCloseSignal();
    layer.add(_factory.getSendOrAskInventoryItemPopup(InventoryItemType::ENERGY, false), {.forced = true});
}
