#pragma once

#include "model/store/CurrencyOfferModel.h"
#include "runtime/JsonView.h"

// All that the game sells for money, in the order of its data files. Prices come from the store.
struct StoreProducts {
    std::vector<CurrencyOfferModel> packs;
    std::size_t mostPopularPack = 0;
    std::vector<CurrencyOfferModel> regularDeals;
    std::vector<CurrencyOfferModel> payersDeals; // for who has bought something before

    // Of packs and of both lists of deals. None when no file knows the product.
    const CurrencyOfferModel* find(const std::string& productId) const;
};

// Entries that lack what they need are left out, and so are deals with items that this version doesn't know.
StoreProducts readStoreProducts(JsonView products, JsonView deals);
