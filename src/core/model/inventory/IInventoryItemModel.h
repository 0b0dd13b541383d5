#pragma once

#include "actions/AbstractAction.h"
#include "config/InventoryConfig.h"
#include "model/AbstractModel.h"

// One kind of item in the player's hands.
class IInventoryItemModel : public AbstractModel {
public:
    static constexpr std::uint32_t INFINITE_AMOUNT = 4294967295;

    explicit IInventoryItemModel(InventoryItemType itemType) : _itemType(itemType) {}

    InventoryItemType itemType() const { return _itemType; }
    virtual std::uint32_t amount() const = 0;

    virtual std::shared_ptr<AbstractAction> consume() = 0;
    virtual std::shared_ptr<AbstractAction> grantFree(std::uint32_t amount, const std::string& reason) = 0;
    virtual std::shared_ptr<AbstractAction> purchase(const InventoryItemPurchaseOffer& offer) = 0;

    // Also when an item is used that the player needn't own.
    virtual void trackFreeItemUse();

    // None for what is not sold, and until the packaged data has been loaded.
    const std::vector<InventoryItemPurchaseOffer>& purchaseOffers() const { return _purchaseOffers; }
    void setPurchaseOffers(std::vector<InventoryItemPurchaseOffer> offers) { _purchaseOffers = std::move(offers); }

    std::string toString() const;

private:
    InventoryItemType _itemType;
    std::vector<InventoryItemPurchaseOffer> _purchaseOffers;
};
