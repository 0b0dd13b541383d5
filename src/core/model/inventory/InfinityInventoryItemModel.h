#pragma once

#include "actions/InstantAction.h"
#include "model/inventory/IInventoryItemModel.h"

// An item that the player may try as often as he likes: none of his own is used up. What he is given is his own.
class InfinityInventoryItemModel : public IInventoryItemModel {
public:
    explicit InfinityInventoryItemModel(std::shared_ptr<IInventoryItemModel> own)
        : IInventoryItemModel(own->itemType()), _own(std::move(own)) {
        setPurchaseOffers(_own->purchaseOffers());
    }

    std::uint32_t amount() const override { return INFINITE_AMOUNT; }

    std::shared_ptr<AbstractAction> consume() override {
        trackFreeItemUse();
        return create<InstantAction>(true);
    }
    std::shared_ptr<AbstractAction> grantFree(std::uint32_t amount, const std::string& reason) override {
        return _own->grantFree(amount, reason);
    }
    std::shared_ptr<AbstractAction> purchase(const InventoryItemPurchaseOffer&) override {
        return create<InstantAction>(false, "Nobody buys what is free!");
    }

private:
    std::shared_ptr<IInventoryItemModel> _own;
};
