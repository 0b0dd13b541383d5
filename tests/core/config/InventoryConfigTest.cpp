#include "config/InventoryConfig.h"

#include <gtest/gtest.h>

namespace {

TEST(InventoryConfig, ReadsPacksInTheOrderOfTheFile) {
    const InventoryConfig config = readInventoryConfig(parseJson(R"({
        "energy": {"maxAmount": 7, "refillPrice": 0},
        "inventoryItemsPurchaseOffers": {
            "reshuffleBooster": {"offers": [{"amount": 3, "price": 57}, {"amount": 1, "price": "20"}, {"amount": 2},
                {"amount": 2, "price": null}, {"amount": 2, "price": "1O"}]},
            "magicHat": {"offers": [{"amount": 1, "price": 1}]}, "movesExtender": 4},
        "gameContinuePurchaseOffers": {"free": {"items": [{"key": "timeExtender", "amount": 1}]}, "nothing": {"price": 5},
            "gameContinue01": {"price": 90, "items": [{"type": "inventoryItem", "key": "timeExtender", "amount": 1}]}}})"));
    EXPECT_EQ(config.energy.maxAmount, 7u);
    EXPECT_EQ(config.energy.refillPrice, 80u);
    const auto& offers = config.purchaseOffers.at(InventoryItemType::RESHUFFLE_BOOSTER);
    ASSERT_EQ(offers.size(), 2u);
    EXPECT_EQ(offers[0].name, "reshuffleBooster_3");
    EXPECT_EQ(offers[1].price, 20u);
    EXPECT_EQ(config.gameContinuePurchaseOffer->name, "gameContinue01");
    EXPECT_EQ(config.gameContinuePurchaseOffer->price, 90u);
}

TEST(InventoryConfig, LetsThePlayerPlayWithoutAFile) {
    const InventoryConfig config = readInventoryConfig({});
    EXPECT_EQ(config.energy.maxAmount, 5u);
    EXPECT_EQ(config.energy.refillInterval, 1800u);
    EXPECT_FALSE(config.gameContinuePurchaseOffer);
}

} // namespace
