#pragma once

#include "config/InventoryConfig.h"
#include "view/popups/AbstractStylePopup.h"

class AbstractAction;
class IInventoryItemModel;

// Sells an item for coins, which the player can buy on the way. It closes itself once the item is his.
class AbstractBuyInventoryPopup : public AbstractStylePopup {
public:
    // What every such popup is made of.
    struct Sale {
        std::shared_ptr<IInventoryItemModel> item; // with an offer at least
        std::string description;
        CurrencyModel& currency;
        ComponentsFactory& factory;
        Callback<> purchasedHandler;
    };

protected:
    explicit AbstractBuyInventoryPopup(Sale sale);

    void buyOffer(const InventoryItemPurchaseOffer& offer);

    IInventoryItemModel& item() const { return *_sale.item; }

private:
    void purchase(const InventoryItemPurchaseOffer& offer);
    void item_purchasedHandler(const AbstractAction& action);

    Sale _sale;
};
