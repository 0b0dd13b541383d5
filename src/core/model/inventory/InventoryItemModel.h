#pragma once

#include "model/inventory/IInventoryItemModel.h"
#include "model/inventory/shownAmount.h"

class DBService;
class CurrencyModel;
struct TrackingModel;

// The player's own stock of an item. A change shows at once, and is taken back when it can't be stored.
class InventoryItemModel : public IInventoryItemModel {
public:
    InventoryItemModel(InventoryItemType itemType, DBService& db, CurrencyModel& currency, TrackingModel& tracking);

    std::uint32_t amount() const override { return shownAmount(_amount.value_or(0)); }
    void setAmount(std::int64_t amount); // at first what the database holds
    void addStored(std::uint32_t amount) { setAmount(_amount.value_or(0) + amount); }

    std::shared_ptr<AbstractAction> consume() override;
    std::shared_ptr<AbstractAction> grantFree(std::uint32_t amount, const std::string& reason) override;
    std::shared_ptr<AbstractAction> purchase(const InventoryItemPurchaseOffer& offer) override;
    void trackFreeItemUse() override;

private:
    void showWhileStoring(std::uint32_t amount, AbstractAction& storing, const std::string& name);

    DBService& _db;
    CurrencyModel& _currency;
    TrackingModel& _tracking;
    std::optional<std::int64_t> _amount; // none until it is known
};
