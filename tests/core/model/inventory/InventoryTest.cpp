#include "config/game/InventoryItemLocksConfig.h"
#include "core/PlayersThings.h"
#include "model/inventory/LevelInventoryModel.h"
#include "model/levels/LevelId.h"
#include "runtime/Files.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"
#include "support/RunUntil.h"
#include "tracking/ActionsTracker.h"

#include <filesystem>
#include <functional>
#include <gtest/gtest.h>
#include <sys/fsuid.h>
#include <unistd.h>

namespace {

class InventoryTest : public testing::Test, public Disposable {
protected:
    InventoryTest() { start(); }

    // The game's next start.
    void start() {
        _things.reset();
        _things.emplace();
        ASSERT_TRUE(runUntil([this] { return _things->ready(); })) << _log.text();
    }

    // Whether the change was stored.
    static bool finish(const std::shared_ptr<AbstractAction>& action) { return ::finish(action)->success(); }
    void store(std::vector<SqlStatement> statements) {
        EXPECT_TRUE(finish(_things->db.perform(std::move(statements))));
    }

    // "coins boosters lives"
    std::string owned() {
        return std::to_string(_things->currency.amount()) + " " + std::to_string(_things->reshuffle.amount()) + " " +
               std::to_string(_things->energy.amount());
    }

    RecordedLog _log;
    ManualLoop _loop;
    std::optional<PlayersThings> _things;
};

TEST_F(InventoryTest, ANewPlayerHasCoinsAndLives) {
    EXPECT_EQ(owned(), "100 0 5");
    EXPECT_FALSE(_things->currency.isPayer());
    start();
    EXPECT_EQ(owned(), "100 0 5");
}

TEST_F(InventoryTest, ItemsAreGrantedBoughtAndUsed) {
    std::string told;
    ActionsTracker::actionDelegate().addFunction(
        {lifetime(), [&](const TrackingAction& action) { told += action.toString() + "\n"; }});
    _things->tracking.usedPowerupOrBooster.addFunction(
        {lifetime(), [&](InventoryItemType type) { told += "used " + std::string(toString(type)) + "\n"; }});
    auto& item = _things->reshuffle;

    EXPECT_FALSE(finish(item.consume()));
    item.grantFree(2, "questReward");
    EXPECT_EQ(owned(), "100 2 5");
    item.purchase(item.purchaseOffers().at(1));
    EXPECT_EQ(owned(), "43 5 5");
    const auto refused = item.purchase(item.purchaseOffers().at(1));
    EXPECT_EQ(refused->errorMessage(), "Not enough currency!");
    item.consume();
    EXPECT_EQ(owned(), "43 4 5");
    EXPECT_EQ(told, "Inventory Items Purchase reshuffleBooster_3:57\n"
                    "Inventory Items Use level_undefined_reshuffleBooster\n"
                    "used reshuffleBooster\n");
    start(); // without waiting for anything
    EXPECT_EQ(owned(), "43 4 5");
}

TEST_F(InventoryTest, ASpentCoinIsGoneAtOnceAndAGivenOneComesWhenStored) {
    auto& currency = _things->currency;
    int changes = 0;
    currency.changedDelegate.addFunction({lifetime(), [&] { ++changes; }});
    const auto given = currency.update(50, false);
    EXPECT_EQ(currency.amount(), 100u);
    EXPECT_EQ(currency.update(101)->errorMessage(), "Not enough currency!");
    EXPECT_EQ(changes, 0);
    currency.update(100);
    EXPECT_EQ(currency.amount(), 0u);
    finish(given);
    EXPECT_EQ(currency.amount(), 50u);
    EXPECT_EQ(changes, 2);
}

TEST_F(InventoryTest, TwoGamesAtOnceCantSpendTheSameCoins) {
    {
        PlayersThings other;
        ASSERT_TRUE(runUntil([&] { return other.ready(); }));
        for (IInventoryItemModel* item : {&_things->reshuffle, &other.reshuffle}) {
            EXPECT_TRUE(finish(item->purchase(item->purchaseOffers().at(1))));
        }
    }
    start();
    EXPECT_EQ(owned(), "0 6 5");
    finish(_things->currency.update(10, false));
    EXPECT_EQ(owned(), "0 6 5"); // 4 coins are still owed
    finish(_things->currency.update(10, false));
    EXPECT_EQ(owned(), "6 6 5");
    start();
    EXPECT_EQ(owned(), "6 6 5");
}

TEST_F(InventoryTest, TheFirstCoinsComeWithTheFirstChangeThatCanBeStored) {
    store({{"DELETE FROM currencyTransactions"}, {"CREATE TRIGGER fullDisk BEFORE INSERT ON currencyTransactions "
                                                  "BEGIN SELECT RAISE(FAIL, 'full'); END"}});
    start();
    EXPECT_EQ(owned(), "0 0 5");
    finish(_things->currency.update(20, false));
    EXPECT_EQ(owned(), "0 0 5");
    store({{"DROP TRIGGER fullDisk"}});
    finish(_things->currency.update(20, false));
    EXPECT_EQ(owned(), "120 0 5");
    finish(_things->currency.update(20, false));
    start();
    EXPECT_EQ(owned(), "140 0 5");
}

TEST_F(InventoryTest, NoAmountWraps) {
    for (const std::string owns : {"3000000100 3000000000 5", "4294967295 4294967295 5"}) {
        finish(_things->currency.update(3'000'000'000, false));
        finish(_things->reshuffle.grantFree(3'000'000'000, "questReward"));
        EXPECT_EQ(owned(), owns);
        start();
        EXPECT_EQ(owned(), owns);
    }
}

TEST_F(InventoryTest, WhoGotManyCoinsAtOnceIsAPayer) {
    const struct {
        std::vector<int> amounts;
        std::string coins;
        bool isPayer;
    } players[] = {
        {{100, 20}, "120", false},
        {{500}, "500", false}, // the first ones are a gift
        {{100, -50, 30}, "80", true},
        {{100, -150}, "0", false},
    };
    for (const auto& [amounts, coins, isPayer] : players) {
        store({{"DELETE FROM currencyTransactions"}, {"DELETE FROM checkpoints"}});
        for (const int amount : amounts) {
            store({_things->db.currency.addCurrencyTransaction(amount)});
        }
        start();
        EXPECT_EQ(owned(), coins + " 0 5");
        EXPECT_EQ(_things->currency.isPayer(), isPayer) << coins;
        EXPECT_EQ(_things->checkpoints.hasCheckpoint("isPayer"), isPayer) << coins;
    }
    EXPECT_EQ(_log.count("Currency amount is less than zero!"), 1u);
}

TEST_F(InventoryTest, WhoBoughtCoinsStaysAPayer) {
    finish(_things->currency.update(8, false));
    _things->currency.notePurchase(8);
    EXPECT_EQ(owned(), "108 0 5");
    start();
    EXPECT_TRUE(_things->currency.isPayer()); // though it were only 8
}

TEST_F(InventoryTest, LivesAreRefilledForCoins) {
    EXPECT_EQ(_things->inventory.refillEnergy()->errorMessage(), "Can't refill energy: Already full!");
    _things->energy.consume();
    _things->energy.consume();
    const auto refill = _things->inventory.refillEnergy();
    EXPECT_EQ(owned(), "20 0 5");
    EXPECT_FALSE(_things->energy.restore()) << "the life that was taken is back already";
    EXPECT_EQ(_things->inventory.refillEnergy()->errorMessage(), "Can't refill energy: Not enough currency!");
    EXPECT_TRUE(finish(refill));
    start();
    EXPECT_EQ(owned(), "20 0 5");
}

TEST_F(InventoryTest, GrantsAllTogetherWithTheReasonOrNothing) {
    const InventoryGrant gift{.coins = 7,
        .items = {{InventoryItemType::RESHUFFLE_BOOSTER, 2}, {InventoryItemType::ENERGY, 1}},
        .energy = 2};
    const auto grant = [&](const SqlStatement& reason) {
        return _things->inventory.grant(gift, "questReward", {reason});
    };
    const SqlStatement quest{"INSERT INTO checkpoints (name) VALUES ('quest')"};
    _things->energy.consume();
    _things->energy.consume();
    const auto granted = grant(quest);
    EXPECT_EQ(owned(), "100 0 3") << "appears when it is stored";
    EXPECT_TRUE(finish(granted));
    EXPECT_EQ(owned(), "107 2 5") << "one life too many";
    _things->energy.consume();
    EXPECT_FALSE(finish(grant(quest))) << "is on record";
    EXPECT_EQ(owned(), "107 2 4");
    EXPECT_TRUE(finish(_things->inventory.grant({.items = {{InventoryItemType::ENERGY, 1}}}, "friendGift")));
    EXPECT_EQ(owned(), "107 2 5");
    start();
    EXPECT_EQ(owned(), "107 2 5");
    EXPECT_TRUE(_things->checkpoints.hasCheckpoint("quest"));
}

// Whatever can't be stored is taken back: at the next start the player has exactly what he saw at the end.
TEST_F(InventoryTest, ShowsWhatTheFileHoldsWhenTheDiskRefuses) {
    const std::filesystem::path file = single<Files>().location(DBService::ENCRYPTED_DB_FILENAME);
    const auto fillDisk = [this] { store({{"PRAGMA max_page_count = 1"}}); };
    const auto protectFile = [&] {
        std::filesystem::permissions(file.parent_path(), std::filesystem::perms(0755));
        std::filesystem::permissions(file, std::filesystem::perms(0444));
        setfsuid(65534); // root may write all files
        start();
    };
    const std::function<void()> faults[] = {fillDisk, protectFile};
    for (const auto& fault : faults) {
        store({_things->db.currency.addCurrencyTransaction(5000),
            _things->db.inventory.addInventoryItemTransaction(
                InventoryItemType::RESHUFFLE_BOOSTER, 50, "questReward"),
            _things->db.energy.addEnergyTransaction(-2)});
        start();
        fault();
        auto& [db, checkpoints, currency, tracking, inventory, socialActions, energy, item] = *_things;
        std::set<std::size_t> failed;
        for (int round = 0; failed.size() < 6 && round < 100; ++round) {
            const std::shared_ptr<AbstractAction> deeds[] = {currency.update(7, false), currency.update(5),
                item.grantFree(3, "questReward"), item.consume(), item.purchase(item.purchaseOffers()[0]),
                inventory.refillEnergy()};
            energy.consume();
            for (std::size_t i = 0; i < std::size(deeds); ++i) {
                if (!finish(deeds[i])) {
                    failed.insert(i);
                }
            }
        }
        EXPECT_EQ(failed.size(), 6u);
        finish(db.energy.getEnergyTransactions());
        finish(db.energy.getEnergyTransactions()); // by now the model has read them again, too
        const std::string before = owned();
        setfsuid(getuid());
        start();
        EXPECT_EQ(owned(), before);
    }
}

TEST_F(InventoryTest, TheLevelThatUnlocksAnItemHasItWithoutEnd) {
    LevelId::updateLevelsGlobalIDs({12});
    const InventoryItemLocksConfig locks{{{InventoryItemType::RESHUFFLE_BOOSTER, 7}}};
    LevelInventoryModel inventory(_things->inventory, locks);
    const auto booster = [&] { return inventory.getInventoryItem(InventoryItemType::RESHUFFLE_BOOSTER, true); };

    inventory.setLevel(LevelId::getLevelId(0, 6));
    EXPECT_NE(booster(), booster());
    EXPECT_TRUE(booster()->consume()->success());
    EXPECT_EQ(booster()->amount(), IInventoryItemModel::INFINITE_AMOUNT);
    booster()->grantFree(3, "unlockAward");
    EXPECT_EQ(inventory.getInventoryItem(InventoryItemType::MAGNET_POWER_UP)->amount(), 0u);
    inventory.setLevel(LevelId::getLevelId(0, 7));
    EXPECT_EQ(booster().get(), &_things->reshuffle);
    EXPECT_EQ(booster()->amount(), 3u);
}

TEST_F(InventoryTest, TakesNoChangeBeforeItKnowsWhatThereIs) {
    _things->reshuffle.grantFree(1, "questReward");
    _things.reset();
    _things.emplace();
    EXPECT_FALSE(_things->currency.update(5, false)->success());
    EXPECT_FALSE(_things->reshuffle.grantFree(1, "questReward")->success());
    EXPECT_FALSE(_things->reshuffle.purchase({})->success());
    EXPECT_FALSE(_things->inventory.refillEnergy()->success());
    EXPECT_FALSE(_things->energy.consume());
    runUntil([this] { return _things->ready(); });
    EXPECT_EQ(owned(), "100 1 5");
}

} // namespace
