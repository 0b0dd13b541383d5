/*
 * Reads the energy settings and the purchase offers, and drops offers without a price, an amount
 * or a known item.
 */
#include "config/InventoryConfig.h"

#include "config/readValue.h"

namespace {

EnergyConfig readEnergy(JsonView section) {
    // Starts with the defaults of 5 lives, 80 coins and 1800 seconds, half an hour; they stay
    // where readUnlessZero takes nothing over.
    EnergyConfig config;
    readUnlessZero(section["maxAmount"], config.maxAmount);
    readUnlessZero(section["refillPrice"], config.refillPrice);
    readUnlessZero(section["refillInterval"], config.refillInterval);
    return config;
}

std::vector<InventoryItemPurchaseOffer> readOffers(InventoryItemType type, JsonView list) {
    std::vector<InventoryItemPurchaseOffer> offers;
    for (const JsonView offer : list.elements()) {
        if (offer["price"].uint32() > 0 && offer["amount"].uint32() > 0) {
            // The name joins item and amount, ending in "_3" for 3 pieces, so two offers of one
            // item with equal amounts share a name.
            offers.push_back({std::string(toString(type)) + "_" + offer["amount"].text(), offer["price"].uint32(),
                type, offer["amount"].uint32()});
        }
    }
    return offers;
}

// The first one that tells a price and an item.
std::optional<InventoryItemPurchaseOffer> readGameContinueOffer(JsonView section) {
    for (const auto& [name, offer] : section.members()) {
        for (const JsonView item : offer["items"].elements()) {
            const auto type = enumByName<InventoryItemType>(item["key"].text());
            if (type && offer["price"].uint32() > 0 && item["amount"].uint32() > 0) {
                // The price is the offer's and the amount that of its first fitting item; further
                // items in the offer are ignored.
                return InventoryItemPurchaseOffer{name, offer["price"].uint32(), *type, item["amount"].uint32()};
            }
        }
    }
    return {};
}

} // namespace

InventoryConfig readInventoryConfig(JsonView file) {
    InventoryConfig config;
    config.energy = readEnergy(file["energy"]);
    for (const auto& [id, item] : file["inventoryItemsPurchaseOffers"].members()) {
        if (const auto type = enumByName<InventoryItemType>(id)) {
            // A known item without a valid offer still gets an entry with an empty list, so a key
            // in the map doesn't mean that there is something to buy.
            config.purchaseOffers[*type] = readOffers(*type, item["offers"]);
        }
    }
    config.gameContinuePurchaseOffer = readGameContinueOffer(file["gameContinuePurchaseOffers"]);
    return config;
}
