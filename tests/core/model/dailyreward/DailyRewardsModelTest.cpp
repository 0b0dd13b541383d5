#include "model/dailyreward/DailyRewardsModel.h"
#include "core/ConnectedPlayer.h"
#include "model/properties/PropertiesModel.h"
#include "runtime/Files.h"
#include "runtime/Random.h"
#include "support/FullDisk.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"
#include "support/RunUntil.h"

#include <gtest/gtest.h>

namespace {

const std::string WHEEL = std::string(Servers::GAME_SERVER) + "wheel.json";

struct Dice : IRandom {
    explicit Dice(double side) : side(side) {}
    double next() override { return side; }
    double side;
};

class DailyRewardsModelTest : public testing::Test {
protected:
    DailyRewardsModelTest() { start(); }

    // The game's next start, in which a new prize is the one that the dice tell. The server may be faster than the disk.
    void start(double dice = 0, std::optional<double> nextWheelAvailableAt = {}) {
        _chests.reset();
        _properties.reset();
        _player.reset();
        setSingle<IRandom>(std::make_unique<Dice>(dice));
        _player.emplace();
        _properties.emplace(_player->db);
        _chests.emplace(_player->db, *_properties, _player->inventory, _player->backend);
        _chests->init(parseJson(R"({"wheelData": [{"type": "cash", "amount": 7, "freeWeight": 1},
            {"type": "cash", "amount": 50, "freeWeight": 99}]})"));
        if (nextWheelAvailableAt) {
            _chests->setNextWheelAvailableAt(*nextWheelAvailableAt * 1000);
        }
        ASSERT_TRUE(runUntil([this] { return _player->ready() && _chests->ready(); })) << _log.text();
    }
    // Which tells when the next chest is due.
    void registerPlayer() {
        const auto registration = finish(_player->backend.registerUserMobile());
        _chests->setNextWheelAvailableAt(registration->nextWheelAvailableAt().value() * 1000);
    }

    bool isWonAfter(Timers::Delay time) {
        _loop.advance(time);
        _loop.wait(1s);
        return _chests->hasCollectibleReward();
    }
    // How many coins it brings.
    std::uint32_t collect() {
        const auto before = _player->currency.amount();
        finish(_chests->collectReward());
        return _player->currency.amount() - before;
    }

    ManualLoop _loop;
    RecordedLog _log;
    std::optional<ConnectedPlayer> _player;
    std::optional<PropertiesModel> _properties;
    std::optional<DailyRewardsModel> _chests;
};

TEST_F(DailyRewardsModelTest, GivesOneChestADay) {
    registerPlayer();
    for (int day = 0; day < 2; ++day) {
        EXPECT_TRUE(isWonAfter(2s));
        EXPECT_EQ(collect(), 7u);
        EXPECT_EQ(collect(), 0u);
        EXPECT_FALSE(isWonAfter(23h));
        _loop.advance(1h);
    }
}

TEST_F(DailyRewardsModelTest, OpensNoChestWhosePrizeItCantKeep) {
    _player.reset();
    single<Files>().deleteFile(DBService::ENCRYPTED_DB_FILENAME);
    {
        const FullDisk disk;
        start();
    }
    registerPlayer();
    EXPECT_FALSE(isWonAfter(2s));
    start();
    registerPlayer();
    EXPECT_TRUE(isWonAfter(2s));
}

// Neither a server that is down nor a lost answer takes it away, and no restart changes its prize.
TEST_F(DailyRewardsModelTest, KeepsWhatWasDrawn) {
    _player->outside.servers.setTrouble(Trouble::DOWN, 100, WHEEL);
    registerPlayer();
    EXPECT_FALSE(isWonAfter(2s));
    start(0.99);
    registerPlayer();
    _player->outside.servers.setTrouble(Trouble::LOST, 1, WHEEL);
    EXPECT_FALSE(isWonAfter(4min));

    start(0.99, finish(_player->backend.registerUserMobile())->nextWheelAvailableAt());
    EXPECT_TRUE(isWonAfter(0s));
    start(0.99);
    EXPECT_TRUE(_chests->hasCollectibleReward());
    EXPECT_EQ(collect(), 7u);
    start();
    registerPlayer();
    EXPECT_FALSE(isWonAfter(2s));
}

} // namespace
