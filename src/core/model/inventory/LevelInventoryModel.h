#pragma once

#include "model/inventory/IInventoryModel.h"

class LevelId;
struct InventoryItemLocksConfig;

// What the player has in the chosen level. In the level that introduces an item he can use it without end.
class LevelInventoryModel : public IInventoryModel {
public:
    LevelInventoryModel(IInventoryModel& inventory, const InventoryItemLocksConfig& locks)
        : _inventory(inventory), _locks(locks) {}

    void setLevel(const LevelId& level) { _level = &level; }

    CurrencyModel& currency() override { return _inventory.currency(); }
    EnergyModel& energy() override { return _inventory.energy(); }
    // Only the level decides whether the items are without end.
    std::shared_ptr<IInventoryItemModel> getInventoryItem(InventoryItemType type, bool infinite = false) override;
    const InventoryItemPurchaseOffer* gameContinuePurchaseOffer() const override {
        return _inventory.gameContinuePurchaseOffer();
    }
    std::shared_ptr<AbstractAction> refillEnergy() override { return _inventory.refillEnergy(); }

private:
    IInventoryModel& _inventory;
    const InventoryItemLocksConfig& _locks;
    const LevelId* _level = nullptr;
};
