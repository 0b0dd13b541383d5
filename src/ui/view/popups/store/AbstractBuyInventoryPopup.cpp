/*
 * Takes an offer from tap to delivery in two steps: first make sure that the player has the coins,
 * then purchase the item. Both steps complete asynchronously, and the popup closes only after the
 * second has succeeded.
 */
#include "view/popups/store/AbstractBuyInventoryPopup.h"

#include "model/inventory/IInventoryItemModel.h"
#include "model/inventory/currency/CurrencyModel.h"
#include "model/inventory/itemTexts.h"
#include "view/ComponentsFactory.h"

AbstractBuyInventoryPopup::AbstractBuyInventoryPopup(Sale sale)
    : AbstractStylePopup(AbstractStylePopupType::BIG), _sale(std::move(sale)) {
    setTitle(typeName(item().itemType()));
    addCurrencyComponent(_sale.currency, _sale.factory);
}

void AbstractBuyInventoryPopup::buyOffer(const InventoryItemPurchaseOffer& offer) {
    _sale.factory.performBuyCurrencyAction(offer.price)
        ->triggerOnComplete(lifetime(), [this, offer](const AbstractAction& action) {
            // The balance is read again, as it may have changed meanwhile: at a price of 100, a
            // balance of 90 ends the attempt without a purchase.
            if (action.success() && _sale.currency.amount() >= offer.price) {
                purchase(offer);
            }
        });
}

void AbstractBuyInventoryPopup::purchase(const InventoryItemPurchaseOffer& offer) {
    // Blocks further taps until the purchase completes; a failure must unblock them for another
    // try.
    setTouchable(false);
    item().purchase(offer)->triggerOnComplete<&AbstractBuyInventoryPopup::item_purchasedHandler>(this);
}

void AbstractBuyInventoryPopup::item_purchasedHandler(const AbstractAction& action) {
    if (!action.success()) {
        setTouchable(true);
        return;
    }
    _sale.purchasedHandler();
    afterPayment(Callback<>::to<&AbstractBuyInventoryPopup::sendCloseSignal>(this));
}
