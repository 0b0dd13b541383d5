/*
 * Opens the player's database and builds the models of his possessions on it, each using those
 * declared before it. Wait for ready() before reading amounts: it holds only when currency,
 * inventory, energy and social actions have all reported ready.
 */
#pragma once

#include "model/checkpoints/CheckpointsModel.h"
#include "model/inventory/InventoryModel.h"
#include "model/inventory/currency/CurrencyModel.h"
#include "model/social/SocialActionsModel.h"
#include "model/track/TrackingModel.h"
#include "runtime/EventLoop.h"
#include "runtime/Single.h"
#include "service/db/databaseKey.h"

// All that the player owns, from a start of the game to its end: the next one reads what this one has stored.
struct PlayersThings {
    explicit PlayersThings(double deviceSeed = 0.5) : db(databaseKey(deviceSeed)) {
        inventory.setConfig(readInventoryConfig(parseJson(R"({"inventoryItemsPurchaseOffers": {
            "reshuffleBooster": {"offers": [{"amount": 1, "price": 20}, {"amount": 3, "price": 57}]}}})")));
    }
    // Stops what is still running before the database and the models are destroyed, since the
    // members go only after this body.
    ~PlayersThings() { single<EventLoop>().disposeRunning(); }

    bool ready() const { return currency.ready() && inventory.ready() && energy.ready() && socialActions.ready(); }

    DBService db;
    CheckpointsModel checkpoints{db};
    CurrencyModel currency{db, checkpoints};
    TrackingModel tracking;
    InventoryModel inventory{db, currency, tracking};
    SocialActionsModel socialActions{db, currency};

    // Shortcuts to parts of the inventory, which therefore has to be declared above them.
    EnergyModel& energy = inventory.energy();
    IInventoryItemModel& reshuffle = *inventory.getInventoryItem(InventoryItemType::RESHUFFLE_BOOSTER);
};
