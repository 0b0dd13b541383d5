#pragma once

#include "model/inventory/IInventoryItemModel.h"

class CurrencyModel;
class EnergyModel;

// All that the player owns.
class IInventoryModel {
public:
    virtual ~IInventoryModel() = default;

    virtual CurrencyModel& currency() = 0;
    virtual EnergyModel& energy() = 0;

    // The one model of that item, or a new one with items without end.
    virtual std::shared_ptr<IInventoryItemModel> getInventoryItem(InventoryItemType type, bool infinite = false) = 0;

    // Lets a lost game go on; it may be none.
    virtual const InventoryItemPurchaseOffer* gameContinuePurchaseOffer() const = 0;

    // Buys all lives that are missing.
    virtual std::shared_ptr<AbstractAction> refillEnergy() = 0;
};
