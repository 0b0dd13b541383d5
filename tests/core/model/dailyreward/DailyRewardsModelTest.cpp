#include "model/dailyreward/DailyRewardsModel.h"
#include "core/ConnectedPlayer.h"
#include "model/properties/PropertiesModel.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"
#include "support/RunUntil.h"

#include <gtest/gtest.h>

namespace {

class DailyRewardsModelTest : public testing::Test {
protected:
    DailyRewardsModelTest() { start(); }

    void start() {
        _chests.reset();
        _properties.reset();
        _player.reset();
        _player.emplace();
        _properties.emplace(_player->db);
        _chests.emplace(_player->db, *_properties, _player->inventory, _player->backend);
        _chests->init(parseJson(R"({"wheelData": [{"type": "cash", "amount": 7, "freeWeight": 1}]})"));
        ASSERT_TRUE(runUntil([this] { return _player->ready() && _chests->ready(); })) << _log.text();
    }
    // Which tells when the next chest is due.
    void registerPlayer() {
        const auto registration = _player->backend.registerUserMobile();
        EXPECT_TRUE(runUntil([&] { return registration->complete(); }));
        _chests->setNextWheelAvailableAt(registration->nextWheelAvailableAt().value() * 1000);
    }

    bool isWonAfter(Timers::Delay time) {
        _loop.advance(time);
        return runUntil([this] { return _chests->hasCollectibleReward(); }, 1s);
    }
    // How many coins it brings.
    std::uint32_t collect() {
        const auto before = _player->currency.amount();
        const auto action = _chests->collectReward();
        EXPECT_TRUE(runUntil([&] { return action->complete(); }));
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

TEST_F(DailyRewardsModelTest, LosesNoChestWhateverTheServerMeets) {
    const std::string wheel = std::string(Servers::GAME_SERVER) + "wheel.json";
    _player->outside.servers.setTrouble(Trouble::DOWN, 100, wheel);
    registerPlayer();
    EXPECT_FALSE(isWonAfter(2s));
    _player->outside.servers.setTrouble(Trouble::LOST, 1, wheel);
    EXPECT_FALSE(isWonAfter(4min)) << "the server's answer got lost";

    start();
    registerPlayer();
    EXPECT_TRUE(isWonAfter(0s));
    start();
    EXPECT_TRUE(_chests->hasCollectibleReward());
    EXPECT_EQ(collect(), 7u);
    start();
    registerPlayer();
    EXPECT_FALSE(isWonAfter(2s));
}

} // namespace
