/*
 * Loads prices once all that a purchase needs is ready, then keeps looking for purchases that the
 * store still holds. Many events lead to loadPrices, which lets one request through at a time and
 * none after the model is ready. With the prices known, the offers and deals are set and
 * loadPurchases takes over. Held purchases are finished by the same action that sells, through a
 * provider of one ticket, and the end of each action starts the timer for another look.
 */
#include "model/store/StoreModel.h"

#include "model/PlayerModel.h"
#include "model/checkpoints/CheckpointsModel.h"
#include "model/inventory/InventoryModel.h"
#include "model/inventory/currency/CurrencyModel.h"
#include "model/store/PurchaseCurrencyAction.h"
#include "runtime/EventLoop.h"
#include "service/ApplicationService.h"
#include "util/ErrorFactory.h"

#include <algorithm>

namespace {

constexpr Timers::Delay PRICES_RETRY_DELAY = 10s;

// Tells the prices. Without one a product can't be bought now.
std::vector<CurrencyOfferModel> priced(
    std::vector<CurrencyOfferModel>& offers, const std::vector<StoreProduct>& details) {
    std::vector<CurrencyOfferModel> sold;
    for (CurrencyOfferModel& offer : offers) {
        const auto product = std::ranges::find(details, offer.productId, &StoreProduct::id);
        if (product != details.end()) {
            // The price is set on the product list's own offer before it is copied. So an offer
            // that find returns later also has the price and currency that a purchase sends to the
            // server.
            offer.setPrice(*product);
            sold.push_back(offer);
        }
    }
    return sold;
}

} // namespace

StoreModel::StoreModel(
    ApplicationService& services, InventoryModel& inventory, CheckpointsModel& checkpoints, PlayerModel& player)
    : _services(services), _inventory(inventory), _checkpoints(checkpoints), _player(player) {
    // The order in which these become ready doesn't matter: each calls loadPrices, and the call
    // that finds the last condition met goes on.
    const auto loadPrices = Callback<>::to<&StoreModel::loadPrices>(this);
    services.network.changedDelegate.addFunction<&StoreModel::network_changedHandler>(this);
    services.billing.callWhenReady(loadPrices);
    inventory.callWhenReady(loadPrices);
    inventory.currency().callWhenReady(loadPrices);
    inventory.energy().callWhenReady(loadPrices);
    checkpoints.callWhenReady(loadPrices);
    player.callWhenReady(loadPrices);
}

void StoreModel::setProducts(StoreProducts products) {
    _products = std::move(products);
    loadPrices();
}

bool StoreModel::isBillingServiceSupported() const {
    return _services.billing.isSupported() && !_services.db.inMemory();
}

const CurrencyOfferModel* StoreModel::mostPopular() const {
    if (!ready() || _products->mostPopularPack >= _products->packs.size()) {
        return nullptr;
    }
    // The index counts in the full list of packs, while _offers has only those with a price. If
    // the second of three packs has none, index 2 is found at position 1, hence the search by id.
    const std::string& id = _products->packs[_products->mostPopularPack].productId;
    const auto offer = std::ranges::find(_offers, id, &CurrencyOfferModel::productId);
    return offer == _offers.end() ? nullptr : &*offer;
}

std::shared_ptr<PurchaseCurrencyAction> StoreModel::purchase(const CurrencyOfferModel& offer) {
    const auto action = performAction<PurchaseCurrencyAction>(
        _onePurchaseAtATime, _services, _inventory, _player.uuid(), offer, PurchaseCurrencyAction::BUY);
    action->triggerOnComplete<&StoreModel::purchase_completeHandler>(this);
    return action;
}

void StoreModel::network_changedHandler() {
    // A changed network is a reason to look now and not wait for the timer.
    _nextLook.reset();
    ready() ? loadPurchases() : loadPrices();
}

// What is bought must find its place, and whether the player has paid before decides what he is offered.
void StoreModel::loadPrices() {
    const bool possible = _products && isBillingServiceSupported() && _services.billing.ready() &&
                          _inventory.ready() && _inventory.currency().ready() && _inventory.energy().ready() &&
                          _checkpoints.ready() && _player.ready() && _services.network.isNetworkReachable();
    // The exchange stands last so that the flag is set only when a request really follows. Set any
    // earlier, it would stay true after a refused call and block all later ones.
    if (!possible || ready() || std::exchange(_isUpdating, true)) {
        return;
    }
    std::vector<std::string> ids;
    for (const auto* offers : {&_products->packs, &_products->regularDeals, &_products->payersDeals}) {
        std::ranges::transform(*offers, std::back_inserter(ids), &CurrencyOfferModel::productId);
    }
    _services.billing.loadItemsDetails(ids)->triggerOnComplete<&StoreModel::prices_loadedHandler>(this);
}

void StoreModel::prices_loadedHandler(const LoadItemsDetailsBillingAction& action) {
    // Cleared on failure too, or the retry below would be turned away.
    _isUpdating = false;
    if (!action.success()) {
        ErrorFactory::reportError(this, "Can't load products details!", action.errorMessage());
        single<EventLoop>().timers().once(PRICES_RETRY_DELAY, Callback<>::to<&StoreModel::loadPrices>(this));
        return;
    }
    const auto& details = action.itemsDetails();
    _offers = priced(_products->packs, details);
    auto regularDeals = priced(_products->regularDeals, details);
    auto payersDeals = priced(_products->payersDeals, details);
    // Decided once, when the prices arrive; a first purchase after that doesn't change the deals
    // on offer.
    _dealOffers = _inventory.currency().isPayer() ? std::move(payersDeals) : std::move(regularDeals);
    if (!_dealOffers.empty()) {
        // The first deal is put aside as the stock one. Of three priced deals two remain, and
        // dealsAvailable is true; of two only one remains, and it is false.
        _stockDealOffer = _dealOffers.front();
        _dealOffers.erase(_dealOffers.begin());
    }
    setReady();
    loadPurchases();
}

// Without a network the next one leads here.
void StoreModel::loadPurchases() {
    if (_services.network.isNetworkReachable()) {
        _services.billing.loadInventory()->triggerOnComplete<&StoreModel::purchases_loadedHandler>(this);
    }
}

void StoreModel::purchases_loadedHandler(const LoadInventoryBillingAction& action) {
    if (!action.success()) {
        // A failed look tells nothing about what is held, so it is repeated later.
        _nextLook.start();
        return;
    }
    if (_onePurchaseAtATime.active()) {
        return; // its end leads here again, and whoever buys shall not wait for more than that
    }
    if (action.purchases().empty()) {
        // With nothing held there is no need for another look until a purchase ends or the network
        // changes.
        _nextLook.reset();
    }
    for (const StorePurchase& purchase : action.purchases()) {
        if (const CurrencyOfferModel* offer = _products->find(purchase.productId)) {
            // FINISH_ONLY keeps this from ever charging the player: if the purchase is gone by the
            // time its turn comes, the action just completes. Several held purchases wait for each
            // other at the one ticket.
            performAction<PurchaseCurrencyAction>(_onePurchaseAtATime, _services, _inventory, _player.uuid(), *offer,
                PurchaseCurrencyAction::FINISH_ONLY)
                ->triggerOnComplete<&StoreModel::purchase_completeHandler>(this);
        } else {
            ErrorFactory::reportError(this, "Nothing is known of a product that was bought:", purchase.productId);
        }
    }
}
