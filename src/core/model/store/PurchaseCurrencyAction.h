#pragma once

#include "bridges/IBilling.h"
#include "model/store/CurrencyOfferModel.h"
#include "service/db/ReadDBAction.h"

class ApplicationService;
class CheckGooglePlayPurchaseBackendAction;
class InventoryModel;
class LoadInventoryBillingAction;
class PurchaseItemBillingAction;

// Brings the player what he has paid for, once: the server checks the purchase, the goods are stored together with its
// record, and then the store forgets it. Wherever this ends early, the store still holds the purchase.
//
// It begins with what the store holds already: goods that never arrived arrive now, and nothing new is sold.
class PurchaseCurrencyAction : public AbstractAction {
public:
    enum Kind { BUY, FINISH_ONLY };

    // `uuid` is that of the player's device.
    PurchaseCurrencyAction(TicketsProvider& oneAtATime, ApplicationService& services, InventoryModel& inventory,
        std::string uuid, CurrencyOfferModel offer, Kind kind);

    const CurrencyOfferModel& offer() const { return _offer; }
    bool cancelledByUser() const { return _cancelledByUser; }
    bool foundNoRoom() const { return _foundNoRoom; } // for the goods, so nothing was sold
    bool isPaid() const { return !_purchase.id.empty(); } // after a failure the goods come later

protected:
    void start() override;

private:
    void inventory_loadedHandler(const LoadInventoryBillingAction& action);
    void buy();
    void item_purchasedHandler(const PurchaseItemBillingAction& action);

    void deliver(const StorePurchase& purchase);
    void records_readHandler(const ReadDBAction<std::string>& action);
    void oldPurchase_consumedHandler(const AbstractAction& action);
    void check_timeoutHandler();
    void purchase_checkedHandler(const AbstractAction& action);
    void goods_storedHandler(const AbstractAction& action);

    // Ends this action when the step has failed.
    bool succeeded(const AbstractAction& step);

    ApplicationService& _services;
    InventoryModel& _inventory;
    std::string _uuid;
    CurrencyOfferModel _offer;
    Kind _kind;
    StorePurchase _purchase;
    std::shared_ptr<CheckGooglePlayPurchaseBackendAction> _check;
    bool _cancelledByUser = false;
    bool _foundNoRoom = false;
};
