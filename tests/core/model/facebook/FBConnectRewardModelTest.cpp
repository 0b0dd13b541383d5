#include "model/facebook/FBConnectRewardModel.h"

#include "core/PlayersThings.h"
#include "model/properties/PropertiesModel.h"
#include "support/FullDisk.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"
#include "support/RunUntil.h"

#include <gtest/gtest.h>

namespace {

// From a start of the game to its end.
struct GameRun {
    GameRun() { reward.setFbConnectCoinRewardAmount(100); }

    bool getReady() {
        return runUntil([this] { return things.ready() && properties.ready(); });
    }

    PlayersThings things;
    PropertiesModel properties{things.db};
    FBConnectRewardModel reward{things.db, properties, things.currency};
};

TEST(FBConnectRewardModelTest, PaysEachInstallationOnce) {
    constexpr unsigned PAID = CurrencyModel::INITIAL_FREE_CURRENCY_AMOUNT + 100;
    const RecordedLog log;
    ManualLoop loop;
    auto run = std::make_unique<GameRun>();
    ASSERT_TRUE(run->getReady());
    {
        const FullDisk disk;
        run->reward.grantReward();
        loop.wait(4s);
        EXPECT_FALSE(run->reward.isGranted());
    }
    loop.wait(2s);
    EXPECT_TRUE(run->reward.isGranted());
    run->reward.grantReward(); // the player has logged in again
    loop.wait(1s);
    EXPECT_EQ(run->things.currency.amount(), PAID);

    run.reset();
    run = std::make_unique<GameRun>();
    run->reward.grantReward(); // the server was faster than the disk
    ASSERT_TRUE(run->getReady());
    loop.wait(10s);
    EXPECT_TRUE(run->reward.isGranted());
    EXPECT_EQ(run->things.currency.amount(), PAID);
}

} // namespace
