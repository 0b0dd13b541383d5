/*
 * Holds one shared model for each item type beside the lives, and ties changes of items, lives and
 * coins to the rows that store them. The constructor creates the items empty and waits for the
 * database; then all item transactions are read and summed up, and only after that does the model
 * become ready. Later changes go out as lists of rows, through the currency when coins are
 * involved and straight to the database otherwise.
 */
#include "model/inventory/InventoryModel.h"

#include "actions/InstantAction.h"
#include "model/inventory/InfinityInventoryItemModel.h"
#include "model/inventory/currency/CurrencyModel.h"
#include "tracking/ActionsTracker.h"
#include "util/ErrorFactory.h"

InventoryModel::InventoryModel(DBService& db, CurrencyModel& currency, TrackingModel& tracking)
    : _db(db), _currency(currency), _energy(db) {
    // This counts through the enum values and includes ENERGY, so every type has an entry before
    // offers or amounts are set.
    for (int i = 0; i <= static_cast<int>(InventoryItemType::ENERGY); ++i) {
        const auto type = static_cast<InventoryItemType>(i);
        _items[type] = std::make_shared<InventoryItemModel>(type, db, currency, tracking);
    }
    db.callWhenReady<&InventoryModel::db_readyHandler>(this);
}

void InventoryModel::setConfig(const InventoryConfig& config) {
    _config = config;
    // Types that the config doesn't mention keep the offers they had.
    for (const auto& [type, offers] : config.purchaseOffers) {
        _items[type]->setPurchaseOffers(offers);
    }
    _energy.setConfig(config.energy);
}

std::shared_ptr<IInventoryItemModel> InventoryModel::getInventoryItem(InventoryItemType type, bool infinite) {
    if (infinite) {
        // Each call wraps the shared item anew, so what is granted through the wrapper still
        // reaches the player's own stock.
        return std::make_shared<InfinityInventoryItemModel>(_items[type]);
    }
    return _items[type];
}

const InventoryItemPurchaseOffer* InventoryModel::gameContinuePurchaseOffer() const {
    // The pointer leads into _config and shouldn't be kept across a call of setConfig, which
    // replaces it.
    return _config.gameContinuePurchaseOffer ? &*_config.gameContinuePurchaseOffer : nullptr;
}

std::shared_ptr<AbstractAction> InventoryModel::refillEnergy() {
    // Lives are brought up to date first, because the price, the fullness test and the missing
    // amount below all depend on them.
    _energy.regenerate();
    const std::uint32_t price = _energy.fullRefillPrice();
    if (_currency.amount() < price) {
        return create<InstantAction>(false, "Can't refill energy: Not enough currency!");
    }
    if (_energy.isFull()) {
        return create<InstantAction>(false, "Can't refill energy: Already full!");
    }
    const std::uint32_t missingLives = _energy.missingAmount();
    // The missing lives are stored along with the payment, and the same action is then handed to
    // the energy model.
    const auto payment = _currency.update(price, true, {_db.energy.addEnergyTransaction(missingLives)});
    _energy.fullRefill(*payment);
    ActionsTracker::trackAction(InventoryItemsPurchaseTrackingAction(missingLives, InventoryItemType::ENERGY, price));
    return payment;
}

std::shared_ptr<AbstractAction> InventoryModel::grant(
    const InventoryGrant& gift, const std::string& reason, std::vector<SqlStatement> rows) {
    // All three must be ready, since a gift may touch items, coins and lives at once.
    if (!ready() || !_currency.ready() || !_energy.ready()) {
        return create<InstantAction>(false, "Service is not ready!");
    }
    std::uint32_t lives = gift.energy;
    auto items = gift.items;
    // Lives can come in two ways and are merged here: energy 2 and an ENERGY item of 3 make 5
    // lives in a single energy row. The ENERGY entry is removed so that it isn't stored as an item
    // as well.
    std::erase_if(items, [&lives](const auto& item) {
        lives += item.first == InventoryItemType::ENERGY ? item.second : 0;
        return item.first == InventoryItemType::ENERGY;
    });
    for (const auto& [type, amount] : items) {
        rows.push_back(_db.inventory.addInventoryItemTransaction(type, amount, reason));
    }
    if (lives > 0) {
        rows.push_back(_db.energy.addEnergyTransaction(lives));
    }
    // Rows from the caller are stored by the same action as the gift, whether or not it holds
    // coins.
    const auto action =
        gift.coins > 0 ? _currency.update(gift.coins, false, std::move(rows)) : _db.perform(std::move(rows));
    // The items are captured by value, because the action may finish after this method has
    // returned. Unlike a purchase, a gift adds them to the stock only once it has been stored.
    action->triggerOnComplete(lifetime(), [this, items](const AbstractAction& storing) {
        if (storing.success()) {
            for (const auto& [type, amount] : items) {
                _items[type]->addStored(amount);
            }
        }
    });
    if (lives > 0) {
        _energy.receive(lives, *action);
    }
    return action;
}

// Adds the items at once, without waiting for the rows to be stored, and returns no action that a
// caller could follow.
void InventoryModel::award(const InventoryItems& items, const std::string& reason, std::vector<SqlStatement> rows) {
    for (const auto& [type, amount] : items) {
        rows.push_back(_db.inventory.addInventoryItemTransaction(type, amount, reason));
        _items[type]->addStored(amount);
    }
    _db.keep(std::move(rows));
}

void InventoryModel::onDispose() {
    _energy.dispose(); // or it would go on to read at each change of the clock
    AbstractDelayedModel::onDispose();
}

void InventoryModel::db_readyHandler() {
    _db.inventory.getInventoryItemsTransactions()->triggerOnComplete<&InventoryModel::transactions_readHandler>(this);
}

void InventoryModel::transactions_readHandler(const ReadDBAction<InventoryItemTransactionDBVO>& action) {
    if (!action.success()) {
        ErrorFactory::throwError(this, "Can't get inventory vo!", action.errorMessage());
    }
    // The stock is the sum of its transactions: rows of 5, -1 and -1 make 3. Rows without a type
    // are passed over.
    std::map<InventoryItemType, std::int64_t> amounts;
    for (const auto& [type, amount] : action.records()) {
        if (type) {
            amounts[*type] += amount;
        }
    }
    // Every item gets an amount, even one without rows: the map then yields 0, which counts as
    // known and lets grants and purchases through.
    for (const auto& [type, item] : _items) {
        item->setAmount(amounts[type]);
    }
    // Comes last, so that the amounts are in place when the model counts as ready.
    setReady();
}
