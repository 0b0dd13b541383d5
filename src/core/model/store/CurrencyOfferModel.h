#pragma once

#include "model/inventory/InventoryItemType.h"

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

struct StoreProduct;

// Something that is sold for money: a pack of coins, or a deal, which may bring items too.
struct CurrencyOfferModel {
    std::string productId;
    std::uint32_t amount = 0; // of coins
    std::uint32_t freeAmount = 0; // how many of a pack's coins are a bonus
    std::uint32_t freePercentage = 0; // the bonus that a deal claims
    std::vector<std::pair<InventoryItemType, std::uint32_t>> items = {};
    std::uint32_t discountPercentage = 0;

    // Known once the store has told them.
    std::string localizedPrice = {};
    std::string originalPrice = {}; // before the discount; empty without one
    double price = 0;
    std::string currencyKey = {}; // "EUR"

    void setPrice(const StoreProduct& product);
};
