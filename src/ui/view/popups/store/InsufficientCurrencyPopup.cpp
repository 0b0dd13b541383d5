/*
 * Offers up to three packs to a player who is short of coins, and watches his balance to close as
 * soon as the price is covered. While a purchase runs, balance changes don't close the popup, so
 * that the coins animation can end first. A cancelled purchase starts a short farewell that closes
 * the popup, unless the player begins to buy again before it is over.
 */
#include "view/popups/store/InsufficientCurrencyPopup.h"

#include "assets/Assets.h"
#include "display/FrameClock.h"
#include "model/inventory/currency/CurrencyModel.h"
#include "model/store/PurchaseCurrencyAction.h"
#include "model/store/StoreModel.h"
#include "view/animations/SparkleAnimation.h"
#include "view/components/text/UITextField.h"

#include <algorithm>

InsufficientCurrencyPopup::InsufficientCurrencyPopup(
    StoreModel& store, CurrencyModel& currency, ComponentsFactory& factory, LevelsModel& levels, std::uint32_t price)
    : BuyCurrencyPopup(store, currency, factory, levels, 625, "origin_insufficient"), _currency(currency),
      _price(price) {
    const CommonStrings& texts = Assets::strings().common;
    const auto text = addDescriptionField({});
    text->setText(texts.insufficientCurrencyPopupDescription);
    text->setHAlign(HorizontalAlign::LEFT);
    text->setRect({500, 250, 520, 260});
    showCharacter(CharacterComponent::SHOW02);
    addOkButton(ButtonStyle::GREEN_BIG_BUTTON, texts.insufficientCurrencyPopupButtonLabel);
    _animateOkButton = false; // the packs matter more
    currency.changedDelegate.addFunction<&InsufficientCurrencyPopup::closeIfEnough>(this);
}

// The first plain pack that is enough, and the two that are praised.
std::vector<const CurrencyOfferModel*> InsufficientCurrencyPopup::getOffersToShow() const {
    // Signed 64-bit arithmetic lets the result go below zero when the balance exceeds the price. A
    // price of 500 with 200 coins leaves 300 to cover.
    const std::int64_t shortfall = std::int64_t(_price) - _currency.amount();
    const auto& offers = _store.offers();
    // Takes the first match in the store's order, not the smallest pack. The two praised packs are
    // passed over, as they have rows of their own and would appear twice.
    const auto enough = std::ranges::find_if(offers, [&](const CurrencyOfferModel& offer) {
        return offer.amount >= shortfall && &offer != _store.mostPopular() && &offer != _store.bestValue();
    });
    return {enough == offers.end() ? nullptr : &*enough, _store.mostPopular(), _store.bestValue()};
}

void InsufficientCurrencyPopup::buy(const CurrencyOfferModel& offer) {
    // Ends the lifetime that the farewell's timer and animation are bound to, so neither closes
    // the popup during the new purchase.
    _goodbye.reset();
    _isBuying = true;
    BuyCurrencyPopup::buy(offer);
}

void InsufficientCurrencyPopup::purchaseAction_completeHandler(const PurchaseCurrencyAction& action) {
    auto& timers = single<FrameClock>().timers();
    if (action.success()) {
        showCharacter(CharacterComponent::WIN);
        _character->playAndStay();
        timers.once(300ms, lifetime(), [] { SparkleAnimation::play(); });
        track("ca_purchase", action.offer());
    } else if (action.cancelledByUser()) {
        _goodbye = std::make_unique<Lifetime>();
        timers.once(250ms, *_goodbye, [this] { sayGoodbye(); });
    }
    // Goes past the handler of BuyCurrencyPopup, which would report "ca_purchase" a second time.
    // Failures send no event from here.
    AbstractBuyCurrencyPopup::purchaseAction_completeHandler(action);
    _isBuying = action.success(); // its coins still fly, and then close the popup
    // Catches up after a failed purchase: coins that came from elsewhere while it ran were ignored
    // by the delegate's call.
    closeIfEnough();
}

void InsufficientCurrencyPopup::closeIfEnough() {
    if (!_isBuying && _currency.amount() >= _price) {
        sendCloseSignal();
    }
}

void InsufficientCurrencyPopup::showCharacter(CharacterComponent::Mood mood) {
    constexpr double SCALE = 0.7;
    if (_character) {
        _character->removeFromParent();
    }
    _character = create<CharacterComponent>(mood, true);
    _character->setScale(SCALE);
    _character->setPosition(290, 605);
    _contentContainer->addChild(_character);
}

void InsufficientCurrencyPopup::sayGoodbye() {
    showCharacter(CharacterComponent::SAD);
    // Closes after the sad animation, provided that the farewell hasn't been called off by then.
    _character->playAndStay(1, {*_goodbye, [this] { sendCloseSignal(); }});
}
