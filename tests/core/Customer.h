/*
 * Sets up a buyer with a small catalogue of coin offers and deals, on top of the simulated outside
 * world. enterWorld() fills the shop with the products that can be bought there, and the
 * constructor gives the store its own list, which differs from the shop's on purpose. The
 * constructor doesn't call enterWorld(), so the world has to be prepared separately. What the
 * buyer has in the end is read with owned().
 */
#pragma once

#include "config/ApplicationStartupConfig.h"
#include "config/FirstLaunch.h"
#include "model/PlayerModel.h"
#include "model/checkpoints/CheckpointsModel.h"
#include "model/inventory/InventoryModel.h"
#include "model/inventory/currency/CurrencyModel.h"
#include "model/properties/PropertiesModel.h"
#include "model/store/StoreModel.h"
#include "model/track/TrackingModel.h"
#include "outside/OuterWorld.h"
#include "runtime/EventLoop.h"
#include "service/ApplicationService.h"

// Somebody who buys in the test shop, from a start of the game to its end.
struct Customer {
    Customer() {
        // Parsed only once for all customers. Among the good offers are odd ones: an id that
        // enterWorld() leaves out, an offer of 0 coins and, in the deals, an unknown item and an
        // item without an amount.
        static const auto PRODUCTS = parseJson(R"({
            "mostPopularCurrencyOfferIndex": 1,
            "currencyOffers": [
                {"appStoreId": "small", "amount": 200},
                {"appStoreId": "popular", "amount": 1150, "freeAmount": 150},
                {"appStoreId": "not sold here", "amount": 2500},
                {"appStoreId": "without coins", "amount": 0},
                {"appStoreId": "large", "amount": 7000}]})");
        static const auto DEALS = parseJson(R"({
            "regular": [
                {"appStoreId": "three", "discountPercentage": 35, "bundle": [
                    {"type": "coins", "amount": 220},
                    {"type": "inventoryItem", "key": "reshuffleBooster", "amount": 3}]},
                {"appStoreId": "unknown item", "bundle": [{"type": "inventoryItem", "key": "unknown", "amount": 3}]},
                {"appStoreId": "nothing", "bundle": [{"type": "inventoryItem", "key": "reshuffleBooster"}]},
                {"appStoreId": "half more", "bundle": [{"type": "coins", "amount": 600, "freeAmount": 50}]},
                {"appStoreId": "item alone", "bundle": [
                    {"type": "inventoryItem", "key": "reshuffleBooster", "amount": 1}]}],
            "paid": [{"appStoreId": "ten", "bundle": [
                {"type": "coins", "amount": 700},
                {"type": "inventoryItem", "key": "reshuffleBooster", "amount": 10}]}]})");
        inventory.setConfig({});
        store.setProducts(readStoreProducts(PRODUCTS, DEALS));
    }
    // This runs before the members are destroyed, so what is still running is dropped while the
    // models it may use are there.
    ~Customer() { single<EventLoop>().disposeRunning(); }

    // Where nobody pays, and nothing takes time.
    static OuterWorld& enterWorld() {
        // The world is shared by all tests of the process. Without clearing, each call would add
        // the same products once more.
        auto& world = single<OuterWorld>();
        world.servers.answerTime = 0ms;
        world.shop.products.clear();
        for (const char* id : {"small", "popular", "without coins", "large", "three", "half more", "item alone",
                 "ten", "unknown item", "nothing"}) {
            // The same price twice, as text and in millionths: 1.99 x 1,000,000 = 1,990,000.
            world.shop.products.push_back({id, "1.99 USD", 1'990'000, "USD"});
        }
        return world;
    }

    std::string owned() {
        const auto& booster = *inventory.getInventoryItem(InventoryItemType::RESHUFFLE_BOOSTER);
        // Coins first, then reshuffle boosters: 220 coins and 3 boosters give "220 3".
        return std::to_string(currency.amount()) + " " + std::to_string(booster.amount());
    }

    // Members are built in the order they are declared, and the later ones take the earlier ones
    // by reference, so the order matters. The database belongs to the services.
    ApplicationService services{
        {.backendServerUrl = std::string(Servers::GAME_SERVER)}, FirstLaunch{.deviceSeed = 0.5}};
    DBService& db = services.db;
    PropertiesModel properties{db};
    PlayerModel player{properties};
    CheckpointsModel checkpoints{db};
    CurrencyModel currency{db, checkpoints};
    TrackingModel tracking;
    InventoryModel inventory{db, currency, tracking};
    StoreModel store{services, inventory, checkpoints, player};
};
