/*
 * Checks whether the player has enough coins, and if not, opens the popup that fits the situation.
 * The balance is checked first, so a player who can pay needs neither network nor billing. Once a
 * popup is shown, the balance at the time the last one closes decides the result.
 */
#include "view/actions/BuyCurrencyAction.h"

#include "model/inventory/currency/CurrencyModel.h"
#include "model/store/StoreModel.h"
#include "service/network/NetworkState.h"
#include "view/ComponentsFactory.h"
#include "view/popups/AlertPopup.h"
#include "view/popups/PopupsLayer.h"

// Without a price the goal is one coin more than the player has now: with 120 coins, 121 are
// needed.
BuyCurrencyAction::BuyCurrencyAction(CurrencyModel& currency, const StoreModel& store, const NetworkState& network,
    ComponentsFactory& factory, std::uint32_t price)
    : _currency(currency), _store(store), _network(network), _factory(factory), _price(price),
      _neededAmount(price > 0 ? price : currency.amount() + 1) {}

void BuyCurrencyAction::start() {
    AbstractAction::start();
    if (_currency.amount() >= _neededAmount) {
        setComplete();
    } else if (!_network.isNetworkReachable()) {
        PopupsLayer::getInstance()->add(create<AlertPopup>(AlertPopup::NO_INTERNET), {.forced = true});
        setComplete(false, "Network is not reachable!");
    } else if (!_store.isBillingServiceSupported()) {
        show(_factory.getBillingServiceNotSupportedPopup());
    } else if (_price == 0) {
        show(_factory.getStorePopup());
    } else {
        show(_factory.getInsufficientCurrencyPopup(
            _price, PopupHandler::to<&BuyCurrencyAction::showAllOffersHandler>(this)));
    }
}

void BuyCurrencyAction::show(std::shared_ptr<AbstractPopup> popup) {
    ++_openPopups;
    PopupsLayer::getInstance()->add(std::move(popup),
        {.forced = true, .onClosed = Callback<>::to<&BuyCurrencyAction::popup_closedHandler>(this)});
}

void BuyCurrencyAction::showAllOffersHandler(AbstractPopup& popup) {
    PopupsLayer::getInstance()->deletePopup(popup);
    show(_factory.getStorePopup());
}

// No popup reports a purchase here. With a price of 50, closing at 60 coins succeeds and closing
// at 40 fails.
void BuyCurrencyAction::popup_closedHandler() {
    if (--_openPopups == 0) {
        setComplete(_currency.amount() >= _neededAmount);
    }
}
