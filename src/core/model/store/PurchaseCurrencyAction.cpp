/*
 * Runs one purchase as a chain of asynchronous steps, in which each completion handler starts the
 * next. The store's held purchases come first, then a sale if the product isn't among them, then
 * the database records, the server's check, the storing of the goods and the consuming. The
 * results pass through succeeded, which completes the action with the step's error, so the chain
 * ends at the first failure. Consuming has to come after storing, since until then the store's
 * copy is what a later run can start from.
 */
#include "model/store/PurchaseCurrencyAction.h"

#include "model/inventory/InventoryModel.h"
#include "model/inventory/currency/CurrencyModel.h"
#include "service/ApplicationService.h"
#include "util/disposeObject.h"

#include <algorithm>

PurchaseCurrencyAction::PurchaseCurrencyAction(TicketsProvider& oneAtATime, ApplicationService& services,
    InventoryModel& inventory, std::string uuid, CurrencyOfferModel offer, Kind kind)
    : AbstractAction(&oneAtATime), _services(services), _inventory(inventory), _uuid(std::move(uuid)),
      _offer(std::move(offer)), _kind(kind) {}

void PurchaseCurrencyAction::start() {
    AbstractAction::start();
    _services.billing.loadInventory()->triggerOnComplete<&PurchaseCurrencyAction::inventory_loadedHandler>(this);
}

void PurchaseCurrencyAction::inventory_loadedHandler(const LoadInventoryBillingAction& action) {
    if (!succeeded(action)) {
        return;
    }
    const auto held = std::ranges::find(action.purchases(), _offer.productId, &StorePurchase::productId);
    held == action.purchases().end() ? buy() : deliver(*held);
}

void PurchaseCurrencyAction::buy() {
    // The store holds nothing of this product, so there is nothing to finish, and that counts as
    // success.
    if (_kind == FINISH_ONLY) {
        setComplete();
        return;
    }
    // Nobody shall pay for what can't be stored.
    _services.db.tryToStore()->triggerOnComplete(lifetime(), [this](const AbstractAction& storing) {
        // Set before succeeded, which may complete the action: whoever listens can then already
        // ask for the reason. The same goes for the cancelling below.
        _foundNoRoom = !storing.success();
        if (succeeded(storing)) {
            _services.billing.purchaseItem(_offer.productId)
                ->triggerOnComplete<&PurchaseCurrencyAction::item_purchasedHandler>(this);
        }
    });
}

void PurchaseCurrencyAction::item_purchasedHandler(const PurchaseItemBillingAction& action) {
    _cancelledByUser = action.cancelledByUser();
    if (succeeded(action)) {
        deliver(action.purchase());
    }
}

void PurchaseCurrencyAction::deliver(const StorePurchase& purchase) {
    // From here on isPaid answers by this id, also when a later step fails.
    _purchase = purchase;
    _services.db.purchases.getPurchases()->triggerOnComplete<&PurchaseCurrencyAction::records_readHandler>(this);
}

void PurchaseCurrencyAction::records_readHandler(const ReadDBAction<std::string>& action) {
    if (!succeeded(action)) {
        return;
    }
    // A record is stored together with the goods, so its presence means that they were granted and
    // only the consuming is missing. Granting again would give them twice. After the consuming,
    // buy sells anew or, for FINISH_ONLY, completes.
    if (std::ranges::count(action.records(), _purchase.id) > 0) {
        _services.billing.consumeItem(_purchase.id)
            ->triggerOnComplete<&PurchaseCurrencyAction::oldPurchase_consumedHandler>(this);
        return;
    }
    _check = _services.backend.payments.checkGooglePlayPurchase(
        {_offer.amount, _offer.price, _offer.currencyKey}, _purchase.data, _uuid);
    _check->triggerOnComplete<&PurchaseCurrencyAction::purchase_checkedHandler>(this);
    // The timer isn't stopped when the answer comes; its handler looks whether the check is
    // complete and then does nothing.
    single<EventLoop>().timers().once(15s, Callback<>::to<&PurchaseCurrencyAction::check_timeoutHandler>(this));
}

// The player waits behind a locked screen, and other calls may stand before this one. What he has paid for comes later.
void PurchaseCurrencyAction::check_timeoutHandler() {
    if (!_check->complete()) {
        // Nothing has been consumed at this point, so a later run finds the purchase in the store
        // and checks it again.
        disposeObject(_check);
        setComplete(false, "The server takes too long to check the purchase.");
    }
}

// Its goods have arrived long ago.
void PurchaseCurrencyAction::oldPurchase_consumedHandler(const AbstractAction& action) {
    if (succeeded(action)) {
        buy();
    }
}

void PurchaseCurrencyAction::purchase_checkedHandler(const AbstractAction& action) {
    if (succeeded(action)) {
        _inventory
            .grant({.coins = _offer.amount, .items = _offer.items}, "Deal Package",
                {_services.db.purchases.addPurchase(_purchase.id, _offer.productId)})
            ->triggerOnComplete<&PurchaseCurrencyAction::goods_storedHandler>(this);
    }
}

void PurchaseCurrencyAction::goods_storedHandler(const AbstractAction& action) {
    if (succeeded(action)) {
        _inventory.currency().notePurchase(_offer.amount);
        _services.billing.consumeItem(_purchase.id); // should it fail, the record tells the next start
        setComplete();
    }
}

bool PurchaseCurrencyAction::succeeded(const AbstractAction& step) {
    if (!step.success()) {
        setComplete(false, step.errorMessage());
    }
    return step.success();
}
