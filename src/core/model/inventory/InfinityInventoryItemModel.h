#pragma once

#include "actions/InstantAction.h"
#include "model/inventory/IInventoryItemModel.h"

// An item that the player may try as often as he likes: none of his own is used up.
class InfinityInventoryItemModel : public IInventoryItemModel {
public:
    using IInventoryItemModel::IInventoryItemModel;

    std::uint32_t amount() const override { return INFINITE_AMOUNT; }

    std::shared_ptr<AbstractAction> consume() override {
        trackFreeItemUse();
        return create<InstantAction>(true);
    }
    std::shared_ptr<AbstractAction> grantFree(std::uint32_t, const std::string&) override {
        return create<InstantAction>(true);
    }
    std::shared_ptr<AbstractAction> purchase(const InventoryItemPurchaseOffer&) override {
        return create<InstantAction>(false, "Nobody buys what is free!");
    }
};
