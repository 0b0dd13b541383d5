/*
 * Runs single requests to the store as actions that complete once there is an answer. start checks
 * the connection, sets the timeout and then calls the subclass's ask, whose callback keeps the
 * result and ends in store_answeredHandler.
 */
#include "service/billing/BillingActions.h"

#include "runtime/EventLoop.h"

void BillingAction::start() {
    AbstractAction::start();
    auto& billing = single<IBilling>();
    if (!billing.running()) {
        setComplete(false, "Native extension is not available!");
        return;
    }
    // A purchase has a timeout of 0 and so gets no timer; the others get 10 seconds.
    if (_timeout > 0s) {
        single<EventLoop>().timers().once(_timeout, Callback<>::to<&BillingAction::timeoutHandler>(this));
    }
    ask(billing);
}

void BillingAction::store_answeredHandler(const StoreResult& result) {
    setComplete(bool(result), result ? "" : "Failed to " + _name + ": " + result.error);
}

void BillingAction::timeoutHandler() {
    // The answer doesn't stop the timer, so it can go off when the action is already complete.
    if (!complete()) {
        setComplete(false, "Failed to " + _name + ": the store takes too long.");
    }
}

void LoadInventoryBillingAction::ask(IBilling& billing) {
    billing.loadPurchases(
        {lifetime(), [this](const StoreResult& result, const std::vector<StorePurchase>& purchases) {
             // Kept before the action completes, because those who wait for it may read the
             // purchases at once.
             _purchases = purchases;
             store_answeredHandler(result);
         }});
}

void LoadItemsDetailsBillingAction::ask(IBilling& billing) {
    billing.loadProducts(
        _ids, {lifetime(), [this](const StoreResult& result, const std::vector<StoreProduct>& products) {
                   _itemsDetails = products;
                   store_answeredHandler(result);
               }});
}

void PurchaseItemBillingAction::ask(IBilling& billing) {
    billing.purchase(_productId, {lifetime(), [this](const StoreResult& result, const StorePurchase& purchase) {
                                      _purchase = purchase;
                                      // Set before completion too, so that a listener can tell a
                                      // change of mind from a real failure.
                                      _cancelledByUser = result.cancelledByUser;
                                      store_answeredHandler(result);
                                  }});
}

void ConsumeItemBillingAction::ask(IBilling& billing) {
    billing.consume(
        _purchaseId, Callback<const StoreResult&>::to<&ConsumeItemBillingAction::store_answeredHandler>(this));
}
