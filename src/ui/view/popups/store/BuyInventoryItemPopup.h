#pragma once

#include "view/popups/store/AbstractBuyInventoryPopup.h"

// For an item that is sold in one amount only.
class BuyInventoryItemPopup : public AbstractBuyInventoryPopup {
public:
    explicit BuyInventoryItemPopup(Sale sale);

protected:
    void internalOkButtonHandler() override;
};
