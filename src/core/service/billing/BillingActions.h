#pragma once

#include "actions/AbstractAction.h"
#include "bridges/IBilling.h"
#include "runtime/Timers.h"

// A request to the store. It fails at once when there is no connection, and when the store is silent for too long.
class BillingAction : public AbstractAction {
protected:
    // The name is what the request failed to do. A timeout of 0 waits for ever.
    explicit BillingAction(std::string name, Timers::Delay timeout = 10s)
        : _name(std::move(name)), _timeout(timeout) {}

    void start() override;
    virtual void ask(IBilling& billing) = 0;

    void store_answeredHandler(const StoreResult& result);

private:
    void timeoutHandler();

    std::string _name;
    Timers::Delay _timeout;
};

class LoadInventoryBillingAction : public BillingAction {
public:
    LoadInventoryBillingAction() : BillingAction("load inventory") {}

    // All that is paid and not consumed.
    const std::vector<StorePurchase>& purchases() const { return _purchases; }

protected:
    void ask(IBilling& billing) override;

private:
    std::vector<StorePurchase> _purchases;
};

class LoadItemsDetailsBillingAction : public BillingAction {
public:
    explicit LoadItemsDetailsBillingAction(std::vector<std::string> ids)
        : BillingAction("load item details"), _ids(std::move(ids)) {}

    // Of the products that the store knows.
    const std::vector<StoreProduct>& itemsDetails() const { return _itemsDetails; }

protected:
    void ask(IBilling& billing) override;

private:
    std::vector<std::string> _ids;
    std::vector<StoreProduct> _itemsDetails;
};

class PurchaseItemBillingAction : public BillingAction {
public:
    explicit PurchaseItemBillingAction(std::string productId)
        : BillingAction("purchase item", 0s), _productId(std::move(productId)) {} // the player takes his time

    const StorePurchase& purchase() const { return _purchase; }
    bool cancelledByUser() const { return _cancelledByUser; }

protected:
    void ask(IBilling& billing) override;

private:
    std::string _productId;
    StorePurchase _purchase;
    bool _cancelledByUser = false;
};

class ConsumeItemBillingAction : public BillingAction {
public:
    explicit ConsumeItemBillingAction(std::string purchaseId)
        : BillingAction("consume item"), _purchaseId(std::move(purchaseId)) {}

protected:
    void ask(IBilling& billing) override;

private:
    std::string _purchaseId;
};
