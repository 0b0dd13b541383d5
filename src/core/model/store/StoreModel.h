#pragma once

#include "model/AbstractDelayedModel.h"
#include "model/store/StoreProducts.h"
#include "util/RetryTimer.h"
#include "util/tickets/TicketsProvidersFactory.h"

class ApplicationService;
class CheckpointsModel;
class InventoryModel;
class LoadInventoryBillingAction;
class LoadItemsDetailsBillingAction;
class PlayerModel;
class PurchaseCurrencyAction;

// What the player can buy for money. It is ready when the store has told the prices, which may be late or never. From
// then on it also brings him what he has paid for and not received, as soon as the server agrees.
class StoreModel : public AbstractDelayedModel {
public:
    StoreModel(
        ApplicationService& services, InventoryModel& inventory, CheckpointsModel& checkpoints, PlayerModel& player);

    // Told once, when the packaged data has been loaded.
    void setProducts(StoreProducts products);

    // False also while the game can keep nothing: what the player has paid for comes with a later start.
    bool isBillingServiceSupported() const;

    // Packs of coins.
    const std::vector<CurrencyOfferModel>& offers() const { return _offers; }
    const CurrencyOfferModel* mostPopular() const; // these two may be none
    const CurrencyOfferModel* bestValue() const { return _offers.empty() ? nullptr : &_offers.back(); }

    // The player's own. While there are too few, the one in stock stands in for them; it may be none.
    const std::vector<CurrencyOfferModel>& dealOffers() const { return _dealOffers; }
    bool dealsAvailable() const { return _dealOffers.size() > 1; }
    const CurrencyOfferModel* stockDealOffer() const { return _stockDealOffer ? &*_stockDealOffer : nullptr; }

    std::shared_ptr<PurchaseCurrencyAction> purchase(const CurrencyOfferModel& offer);

private:
    void network_changedHandler();
    void loadPrices();
    void prices_loadedHandler(const LoadItemsDetailsBillingAction& action);
    void loadPurchases();
    void purchases_loadedHandler(const LoadInventoryBillingAction& action);
    void purchase_completeHandler() { _nextLook.start(); }

    ApplicationService& _services;
    InventoryModel& _inventory;
    CheckpointsModel& _checkpoints;
    PlayerModel& _player;
    std::optional<StoreProducts> _products;
    std::vector<CurrencyOfferModel> _offers;
    std::vector<CurrencyOfferModel> _dealOffers;
    std::optional<CurrencyOfferModel> _stockDealOffer;
    TicketsProvidersFactory _tickets;
    TicketsProvider& _onePurchaseAtATime = _tickets.getTicketsProvider(1, TicketsProviderPriority::MAX);
    RetryTimer _nextLook{Callback<>::to<&StoreModel::loadPurchases>(this)}; // at what the store still holds
};
