/*
 * Connects to the store and hands out an action for each request to it. The constructor either
 * finds a running connection and is ready at once, or starts one and becomes ready in
 * store_startedHandler. Without support neither happens, and the service never gets ready.
 */
#include "service/billing/BillingService.h"

#include "util/ErrorFactory.h"
#include "util/JSONFileHelper.h"

BillingService::BillingService() : _isSupported(single<IBilling>().supported()) {
    auto& billing = single<IBilling>();
    // The store object is shared and can outlive this service, so it must not be started a second
    // time.
    if (billing.running()) { // since an earlier run of the game
        setReady();
    } else if (_isSupported) {
        const JsonTree keys = JSONFileHelper::parseFile("assets/keys.json");
        billing.start(JsonView(keys)["storePublic"].text(),
            Callback<const StoreResult&>::to<&BillingService::store_startedHandler>(this));
    }
}

std::shared_ptr<LoadInventoryBillingAction> BillingService::loadInventory() const {
    return performAction<LoadInventoryBillingAction>();
}

std::shared_ptr<LoadItemsDetailsBillingAction> BillingService::loadItemsDetails(
    const std::vector<std::string>& ids) const {
    return performAction<LoadItemsDetailsBillingAction>(ids);
}

std::shared_ptr<PurchaseItemBillingAction> BillingService::purchaseItem(const std::string& productId) const {
    return performAction<PurchaseItemBillingAction>(productId);
}

std::shared_ptr<ConsumeItemBillingAction> BillingService::consumeItem(const std::string& purchaseId) const {
    return performAction<ConsumeItemBillingAction>(purchaseId);
}

void BillingService::store_startedHandler(const StoreResult& result) {
    if (result) {
        setReady();
    } else {
        // Support was only assumed from what the store said at first. After a failed start
        // isSupported() turns false, and the service stays not ready.
        _isSupported = false;
        ErrorFactory::reportError(this, "Native extension is not supported!", result.error);
    }
}
