#pragma once

#include "service/AbstractService.h"
#include "service/billing/BillingActions.h"

// The store where things cost money. It is ready when the connection stands, which it never does on a device without
// a store.
class BillingService : public AbstractService {
public:
    BillingService();

    bool isSupported() const { return _isSupported; }

    std::shared_ptr<LoadInventoryBillingAction> loadInventory() const;
    std::shared_ptr<LoadItemsDetailsBillingAction> loadItemsDetails(const std::vector<std::string>& ids) const;
    std::shared_ptr<PurchaseItemBillingAction> purchaseItem(const std::string& productId) const;
    std::shared_ptr<ConsumeItemBillingAction> consumeItem(const std::string& purchaseId) const;

private:
    void store_startedHandler(const StoreResult& result);

    bool _isSupported;
};
