#pragma once

#include "model/AbstractDelayedModel.h"
#include "model/inventory/currency/CurrencyOfferModel.h"

#include <optional>
#include <vector>

// The packs of coins that the store sells. It is ready when their prices are known.
class AbstractCurrencyOffersModel : public AbstractDelayedModel {
public:
    const std::vector<CurrencyOfferModel>& offers() const { return _offers; }

    // Both may be none.
    const CurrencyOfferModel* mostPopular() const { return _mostPopular ? &_offers[*_mostPopular] : nullptr; }
    const CurrencyOfferModel* bestValue() const { return _offers.empty() ? nullptr : &_offers.back(); }

protected:
    std::vector<CurrencyOfferModel> _offers;
    std::optional<std::size_t> _mostPopular;
};
