#pragma once

#include "model/inventory/currency/PriceHelper.h"

#include <cstdint>

// Coins that are sold for money.
struct CurrencyOfferModel {
    CurrencyOfferModel(std::uint32_t offeredAmount, std::uint32_t amountFree, const std::string& price)
        : amount(offeredAmount), freeAmount(amountFree), localizedPrice(PriceHelper::clean(price)) {}

    std::uint32_t amount;
    std::uint32_t freeAmount; // how many of them are a bonus
    std::string localizedPrice;
};
