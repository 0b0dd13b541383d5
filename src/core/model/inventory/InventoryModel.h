#pragma once

#include "model/inventory/IInventoryModel.h"
#include "model/inventory/InventoryItemModel.h"
#include "model/inventory/energy/EnergyModel.h"

using InventoryItems = std::vector<std::pair<InventoryItemType, std::uint32_t>>; // and how many of each

// Coins, items and lives that the player is given together.
struct InventoryGrant {
    std::uint32_t coins = 0;
    InventoryItems items = {};
    std::uint32_t energy = 0; // lives; those among the items count as well
};

// What the player owns, as the database keeps it. It is ready when the items are known; coins and lives are ready by
// themselves.
class InventoryModel : public AbstractDelayedModel, public IInventoryModel {
public:
    InventoryModel(DBService& db, CurrencyModel& currency, TrackingModel& tracking);

    // Told once, when the packaged data has been loaded.
    void setConfig(const InventoryConfig& config);

    CurrencyModel& currency() override { return _currency; }
    EnergyModel& energy() override { return _energy; }
    std::shared_ptr<IInventoryItemModel> getInventoryItem(InventoryItemType type, bool infinite = false) override;
    const InventoryItemPurchaseOffer* gameContinuePurchaseOffer() const override;
    std::shared_ptr<AbstractAction> refillEnergy() override;

    // Stores what the player is given in one transaction with the rows that say why, or nothing of it. It appears
    // when it is stored. Lives fill up to the most that one can have.
    std::shared_ptr<AbstractAction> grant(
        const InventoryGrant& gift, const std::string& reason, std::vector<SqlStatement> rows = {});
    // The same for items that come with a won level: they appear at once, and on a full disk they wait with it.
    void award(const InventoryItems& items, const std::string& reason, std::vector<SqlStatement> rows);

protected:
    void onDispose() override;

private:
    void db_readyHandler();
    void transactions_readHandler(const ReadDBAction<InventoryItemTransactionDBVO>& action);

    DBService& _db;
    CurrencyModel& _currency;
    EnergyModel _energy;
    std::map<InventoryItemType, std::shared_ptr<InventoryItemModel>> _items; // one for every type
    InventoryConfig _config;
};
