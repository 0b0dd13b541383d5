/*
 * Turns the parsed data files into the lists of packs and deals, and finds a product in them by
 * its id. Entries that can't be sold are dropped while reading, so the rest of the shop needs no
 * checks for them. Prices stay at zero here until the store tells them.
 */
#include "model/store/StoreProducts.h"

#include "util/ErrorFactory.h"

#include <algorithm>

namespace {

// Else the shop would take money for nothing.
bool isWorthMoney(const CurrencyOfferModel& offer) {
    // A deal without coins passes when at least one of its items has a count above zero.
    return offer.amount > 0 || std::ranges::any_of(offer.items, [](const auto& item) { return item.second > 0; });
}

std::vector<CurrencyOfferModel> readPacks(JsonView source) {
    std::vector<CurrencyOfferModel> packs;
    for (const JsonView entry : source.elements()) {
        if (entry["appStoreId"].truthy() && entry["amount"].uint32() > 0) {
            packs.push_back({.productId = entry["appStoreId"].text(),
                .amount = entry["amount"].uint32(),
                .freeAmount = entry["freeAmount"].uint32()});
        }
    }
    return packs;
}

std::optional<CurrencyOfferModel> readDeal(JsonView source) {
    if (!source["appStoreId"].truthy() || !source["bundle"].isList()) {
        return {};
    }
    CurrencyOfferModel deal{
        .productId = source["appStoreId"].text(), .discountPercentage = source["discountPercentage"].uint32()};
    for (const JsonView entry : source["bundle"].elements()) {
        if (entry["type"].text() == "coins") {
            // Coin entries add up, while the percentage is that of the last one: entries of 100
            // and 50 coins make 150.
            deal.amount += entry["amount"].uint32();
            deal.freePercentage = entry["freeAmount"].uint32();
        } else if (const auto item = enumByName<InventoryItemType>(entry["key"].text())) {
            deal.items.emplace_back(*item, entry["amount"].uint32());
        } else {
            ErrorFactory::reportError(
                "StoreProducts", "There is no item", entry["key"].text(), "for", deal.productId);
            // One unknown item drops the whole deal, as the player would otherwise pay for
            // something he can't receive.
            return {};
        }
    }
    return deal;
}

std::vector<CurrencyOfferModel> readDeals(JsonView source) {
    std::vector<CurrencyOfferModel> deals;
    for (const JsonView entry : source.elements()) {
        if (auto deal = readDeal(entry); deal && isWorthMoney(*deal)) {
            deals.push_back(std::move(*deal));
        }
    }
    return deals;
}

} // namespace

const CurrencyOfferModel* StoreProducts::find(const std::string& productId) const {
    // The first match wins, so a product in both lists of deals is found as the regular one. The
    // pointer leads into these vectors and holds only while they are unchanged.
    for (const auto* offers : {&packs, &regularDeals, &payersDeals}) {
        const auto offer = std::ranges::find(*offers, productId, &CurrencyOfferModel::productId);
        if (offer != offers->end()) {
            return &*offer;
        }
    }
    return nullptr;
}

StoreProducts readStoreProducts(JsonView products, JsonView deals) {
    return {
        .packs = readPacks(products["currencyOffers"]),
        .mostPopularPack = products["mostPopularCurrencyOfferIndex"].uint32(),
        .regularDeals = readDeals(deals["regular"]),
        .payersDeals = readDeals(deals["paid"]),
    };
}
