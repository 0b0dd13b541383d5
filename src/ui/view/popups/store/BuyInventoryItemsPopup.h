#pragma once

#include "view/popups/store/AbstractBuyInventoryPopup.h"

// For an item that is cheaper in larger amounts.
class BuyInventoryItemsPopup : public AbstractBuyInventoryPopup {
public:
    explicit BuyInventoryItemsPopup(Sale sale);

protected:
    void onShowComplete() override;

private:
    void addRows();
};
