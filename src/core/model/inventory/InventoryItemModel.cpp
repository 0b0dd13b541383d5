/*
 * Changes the player's stock of one item ahead of the database. Each change starts the storing
 * action, shows the new amount at once and takes it back if the action fails. Callers get that
 * action to follow the outcome; a request that can't be met returns an action that has failed
 * already.
 */
#include "model/inventory/InventoryItemModel.h"

#include "actions/InstantAction.h"
#include "model/inventory/currency/CurrencyModel.h"
#include "model/track/TrackingModel.h"
#include "tracking/ActionsTracker.h"
#include "util/ErrorFactory.h"
#include "util/log/Log.h"

InventoryItemModel::InventoryItemModel(
    InventoryItemType itemType, DBService& db, CurrencyModel& currency, TrackingModel& tracking)
    : IInventoryItemModel(itemType), _db(db), _currency(currency), _tracking(tracking) {}

void InventoryItemModel::setAmount(std::int64_t amount) {
    _amount = amount;
    changedDelegate.call(*this);
}

std::shared_ptr<AbstractAction> InventoryItemModel::consume() {
    // amount() takes an unknown amount for 0, so this also turns away a use before the stock has
    // been read.
    if (amount() == 0) {
        return create<InstantAction>(false, "Item can't be consumed! Insufficient amount!");
    }
    const auto action = _db.perform({_db.inventory.addInventoryItemTransaction(itemType(), -1, "consume")});
    action->triggerOnComplete(lifetime(), [this](const AbstractAction& storing) {
        if (!storing.success()) {
            Log::w(this, "Consume action failed, restoring item!");
            // Adds one to the present amount instead of putting an old one back, so other changes
            // survive: with 5 items, two uses show 3, and if one of them fails, 4.
            setAmount(*_amount + 1);
        }
    });
    setAmount(*_amount - 1);
    trackFreeItemUse();
    return action;
}

std::shared_ptr<AbstractAction> InventoryItemModel::grantFree(std::uint32_t amount, const std::string& reason) {
    // The amount must be known here, because showWhileStoring reads it without a further test.
    if (!_amount) {
        return create<InstantAction>(false, "Service is not ready!");
    }
    const auto action = _db.perform({_db.inventory.addInventoryItemTransaction(itemType(), amount, reason)});
    showWhileStoring(amount, *action, "grant free");
    return action;
}

std::shared_ptr<AbstractAction> InventoryItemModel::purchase(const InventoryItemPurchaseOffer& offer) {
    if (!_amount) {
        return create<InstantAction>(false, "Service is not ready!");
    }
    // The row for the items travels with the payment instead of being stored by an action of its
    // own.
    const auto payment = _currency.update(
        offer.price, true, {_db.inventory.addInventoryItemTransaction(itemType(), offer.amount, "purchase")});
    if (!payment->complete()) { // else it was refused
        showWhileStoring(offer.amount, *payment, "purchase");
        ActionsTracker::trackAction(InventoryItemsPurchaseTrackingAction(offer.amount, itemType(), offer.price));
    }
    return payment;
}

// Adds a call to the tracking model, so that its listeners learn of the use too.
void InventoryItemModel::trackFreeItemUse() {
    IInventoryItemModel::trackFreeItemUse();
    _tracking.usedPowerupOrBooster.call(itemType());
}

void InventoryItemModel::showWhileStoring(std::uint32_t amount, AbstractAction& storing, const std::string& name) {
    storing.triggerOnComplete(lifetime(), [this, amount, name](const AbstractAction& action) {
        if (!action.success()) {
            Log::w(this, "The action failed, restoring item amount:", name);
            // The stored number is signed and may drop below zero: 2 owned and 3 granted show 5,
            // using 4 leaves 1, and taking back 3 gives -2, which is reported.
            setAmount(*_amount - amount);
            if (*_amount < 0) { // some were used in the meantime
                ErrorFactory::reportError(this, "Failed to restore item amount after failed " + name + " action!");
            }
        }
    });
    setAmount(*_amount + amount);
}
