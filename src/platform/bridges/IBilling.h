#pragma once

#include "runtime/Callback.h"
#include "runtime/Single.h"

#include <cstdint>
#include <string>
#include <vector>

struct StoreProduct {
    std::string id;
    std::string price; // as the store writes it for the player: "4,99 €"
    std::int64_t priceMicros; // in millionths of the currency
    std::string currencyKey; // "EUR"
};

// What the player has paid for, until it is consumed.
struct StorePurchase {
    std::string id; // never changes, and no other purchase ever has it
    std::string productId;
    std::string data; // the store's own record, which the server checks
};

// How a request to the store ended.
struct StoreResult {
    std::string error = {}; // none when it went well
    bool cancelledByUser = false;

    explicit operator bool() const { return error.empty(); }
};

// The store where things cost money: single<IBilling>(). Each request gets one answer of its own, never inside the
// call. This one is for devices without a store, and never answers.
class IBilling {
public:
    virtual ~IBilling() = default;

    virtual bool supported() const { return false; }

    // Before all else. The connection lasts as long as the process, and whoever starts it again gets an answer too.
    virtual void start(const std::string& /*publicKey*/, Callback<const StoreResult&> /*answer*/) {}
    virtual bool running() const { return false; }

    virtual void loadProducts(const std::vector<std::string>& /*ids*/,
        Callback<const StoreResult&, const std::vector<StoreProduct>&> /*answer*/) {}
    // All that is paid and not consumed.
    virtual void loadPurchases(Callback<const StoreResult&, const std::vector<StorePurchase>&> /*answer*/) {}
    // A product that the player still holds is not sold again.
    virtual void purchase(
        const std::string& /*productId*/, Callback<const StoreResult&, const StorePurchase&> /*answer*/) {}
    // From then on the product can be bought again. It does no harm to what is consumed already.
    virtual void consume(const std::string& /*purchaseId*/, Callback<const StoreResult&> /*answer*/) {}
};
