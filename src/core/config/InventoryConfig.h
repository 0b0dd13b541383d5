#pragma once

#include "model/inventory/InventoryItemType.h"
#include "runtime/JsonView.h"

#include <map>

// Items that are sold together for coins.
struct InventoryItemPurchaseOffer {
    std::string name;
    std::uint32_t price = 0;
    InventoryItemType itemType = {};
    std::uint32_t amount = 0;
};

struct EnergyConfig {
    std::uint32_t maxAmount = 5;
    std::uint32_t refillPrice = 80; // for all lives that are missing
    std::uint32_t refillInterval = 1800; // seconds until a life comes back
};

// What the player's things cost, and how lives come back.
struct InventoryConfig {
    EnergyConfig energy;
    std::map<InventoryItemType, std::vector<InventoryItemPurchaseOffer>> purchaseOffers; // in the order of the file
    std::optional<InventoryItemPurchaseOffer> gameContinuePurchaseOffer; // lets a lost game go on
};

// From inventoryConfig.json. What it lacks is not sold.
InventoryConfig readInventoryConfig(JsonView file);
