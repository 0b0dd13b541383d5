/*
 * Checks the packaged data files for items, prices, offers, quests and treasure hunts against the
 * game's enums and against each other. Each test reads the files it needs, keeps them as a
 * JsonTree and walks them through JsonView. The helpers expectItems and expectGift hold the rules
 * that several lists share. A failure here mostly means that a data file and the code, or two data
 * files, no longer agree.
 */
#include "assets/MapAssetsBundle.h"
#include "config/InventoryConfig.h"
#include "data/packagedFile.h"
#include "model/inventory/InventoryItemType.h"
#include "model/quests/QuestType.h"

#include <algorithm>
#include <gtest/gtest.h>

namespace {

// Keys in the quest file, used for conditions, rewards and first quests alike.
constexpr const char* DIFFICULTIES[] = {"easy", "medium", "hard"};

void expectItems(JsonView idsAsKeys) {
    for (const auto& [id, value] : idsAsKeys.members()) {
        // "freeReshuffle" is let through by name, as a key that need not be an item type.
        EXPECT_TRUE(id == "freeReshuffle" || enumByName<InventoryItemType>(id)) << id;
    }
}

// Boosters and the lamp: only these have a picture to be given away with.
void expectGift(JsonView gift) {
    if (gift["type"].text() == "inventoryItem") {
        const auto item = enumByName<InventoryItemType>(gift["key"].text());
        // The item is tested first, because an unknown key gives an empty optional that must not
        // be read.
        EXPECT_TRUE(item && (getCategory(*item) == InventoryItemCategory::BOOSTER ||
                                item == InventoryItemType::HIGHLIGHT_POWER_UP))
            << gift["key"].text();
    }
    // Holds for gifts of every type, not just for inventory items.
    EXPECT_GT(gift["amount"].int32(), 0);
}

// The first area in which a quest of this kind can be drawn.
int firstArea(JsonView goal, const char* difficulty) {
    // Stays at the maximum when no area is listed for this difficulty, so such a quest counts as
    // never drawn.
    int first = INT32_MAX;
    for (const auto& [area, amount] : goal["conditions"][difficulty]["areaToAmount"].members()) {
        EXPECT_GT(amount.int32(), 0);
        // Areas are keys and thus text. They are compared as numbers, since as text "10" would
        // come before "2".
        first = std::min(first, std::stoi(area));
    }
    return first;
}

TEST(Economy, NamesItemsThatExist) {
    const JsonTree config = packagedFile("common/files/config.json");
    const JsonView game = JsonView(config)["game"];
    expectItems(game["inventoryItems"]);
    expectItems(game["inventoryItemLocks"]);
    expectItems(game["inventoryItemsUnlockAward"]);
    // The file is a temporary here, which lasts until the end of this statement and so through the
    // whole call.
    expectItems(JsonView(packagedFile("common/files/inventoryConfig.json"))["inventoryItemsPurchaseOffers"]);
    for (const JsonView request : JsonView(config)["startupRequests"].elements()) {
        const std::string item = request["inventoryItemType"].text();
        // A request of type "invite" needs no item; every other one must name a known type.
        EXPECT_TRUE(request["requestType"].text() == "invite" || enumByName<InventoryItemType>(item)) << item;
    }
}

TEST(Economy, HasATestPriceForEveryProduct) {
    const JsonTree shop = packagedFile("outside/shop.json");
    // Looks each product up by its appStoreId in the prices of the test shop, so a new product
    // needs an entry there too.
    const auto expectPrices = [&](JsonView products) {
        for (const JsonView product : products.elements()) {
            const std::string id = product["appStoreId"].text();
            EXPECT_TRUE(JsonView(shop)["prices"][id].truthy()) << id;
        }
    };
    expectPrices(JsonView(packagedFile("common/files/googlePlayProducts.json"))["currencyOffers"]);
    const JsonTree deals = packagedFile("common/files/googlePlayDeals.json");
    expectPrices(JsonView(deals)["regular"]);
    expectPrices(JsonView(deals)["paid"]);
}

TEST(Economy, SellsNoMoreThanTheStoreHasRoomFor) {
    const JsonTree products = packagedFile("common/files/googlePlayProducts.json");
    const JsonTree deals = packagedFile("common/files/googlePlayDeals.json");
    EXPECT_LE(JsonView(products)["currencyOffers"].elements().size(), 5u);
    for (const auto& [group, list] : JsonView(deals).members()) {
        EXPECT_LE(list.elements().size(), 4u) << group;
    }
}

TEST(Economy, SellsMoreItemsForLessEach) {
    const InventoryConfig config = readInventoryConfig(packagedFile("common/files/inventoryConfig.json"));
    EXPECT_EQ(config.purchaseOffers.size(), 6u);
    for (const auto& [type, offers] : config.purchaseOffers) {
        EXPECT_EQ(offers.size(), 3u) << toString(type);
        // Each offer is compared with the one before it, so the order of the offers matters.
        for (std::size_t i = 1; i < offers.size(); ++i) {
            // Compares the price of one item without dividing. With 3 items for 100 and then 10
            // for 300, 300 * 3 = 900 is less than 100 * 10 = 1000, so the larger pack is cheaper
            // per item.
            EXPECT_LT(offers[i].price * offers[i - 1].amount, offers[i - 1].price * offers[i].amount)
                << offers[i].name;
        }
    }
    EXPECT_TRUE(config.gameContinuePurchaseOffer);
}

TEST(Economy, GivesAwayOnlyWhatHasAPicture) {
    const JsonTree wheel = packagedFile("common/files/wheelOfFortuneData.json");
    const JsonTree deals = packagedFile("common/files/googlePlayDeals.json");
    std::ranges::for_each(JsonView(wheel)["wheelData"].elements(), expectGift);
    for (const auto& [group, list] : JsonView(deals).members()) {
        // The groups are not named here, so a new group of deals is checked as well.
        for (const JsonView deal : list.elements()) {
            std::ranges::for_each(deal["bundle"].elements(), expectGift);
        }
    }
}

// Three kinds of quests are running or just done, and none of these is drawn again.
TEST(Economy, HasQuestsToChooseFromInTheSecondArea) {
    const JsonTree file = packagedFile("common/files/questsConfig.json");
    const auto goals = JsonView(file)["goals"].elements();
    for (const char* difficulty : DIFFICULTIES) {
        SCOPED_TRACE(difficulty);
        // With three kinds ruled out, six leave at least three to draw. Quests that start in area
        // 1 count too.
        EXPECT_GE(std::ranges::count_if(goals, [&](JsonView goal) { return firstArea(goal, difficulty) <= 2; }), 6);
        for (const JsonView goal : goals) {
            EXPECT_TRUE(enumByName<QuestType>(goal["name"].text())) << goal["name"].text();
            expectGift(goal["rewards"][difficulty]);
        }
        // The first quest is given by name only, and its reward is found in the goal of that name.
        const std::string first = JsonView(file)["firstQuest"][difficulty]["name"].text();
        EXPECT_TRUE(std::ranges::any_of(goals, [&](JsonView goal) { return goal["name"].text() == first; }))
            << first << " has no reward";
    }
}

TEST(Economy, HidesThreeTreasuresInEveryAreaFromTheSecondOn) {
    const JsonTree file = packagedFile("common/files/treasureHunt.json");
    EXPECT_EQ(JsonView(file)["rewards"].elements().size(), 3);
    // Both ends are included, so a newly added area fails until some location covers it.
    for (int area = 2; area <= int(MapAssetsBundle::AREAS_COUNT); ++area) {
        const auto locations = JsonView(file)["locations"].elements();
        EXPECT_TRUE(std::ranges::any_of(locations,
            [&](JsonView location) {
                const auto areas = location["areas"].elements();
                // One number means from that area on, two mean a range with both ends: [3] covers
                // 3 and up, [2, 5] covers 2 to 5. The size is tested first, so that a missing
                // second number is not read.
                return areas[0].int32() <= area && (areas.size() == 1 || area <= areas[1].int32()) &&
                       location["levels"].elements().size() == 3 && location["huntingLengthInHours"].int32() > 0;
            }))
            << "area " << area;
    }
}

} // namespace
