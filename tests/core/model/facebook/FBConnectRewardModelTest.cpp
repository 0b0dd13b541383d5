#include "model/facebook/FBConnectRewardModel.h"

#include "core/PlayersThings.h"
#include "model/facebook/FacebookModel.h"
#include "model/properties/PropertiesModel.h"
#include "outside/OuterWorld.h"
#include "runtime/Files.h"
#include "service/fb/actions/ConnectFacebookServiceAction.h"
#include "service/network/NetworkState.h"
#include "support/RecordedLog.h"
#include "support/RunUntil.h"

#include <gtest/gtest.h>

namespace {

// From a start of the game to its end.
struct GameRun {
    GameRun() { reward.setFbConnectCoinRewardAmount(100); }

    bool getReady() {
        return runUntil([this] { return things.ready() && properties.ready() && facebook.ready(); });
    }

    PlayersThings things;
    PropertiesModel properties{things.db};
    FacebookService service;
    NetworkState network;
    FacebookModel facebook{service, network};
    FBConnectRewardModel reward{things.db, properties, things.currency, facebook};
};

TEST(FBConnectRewardModelTest, PaysOnceWhenTheServerKnowsNoSuchDevice) {
    const RecordedLog log;
    auto& world = single<OuterWorld>();
    world.servers.answerTime = 0ms;
    world.socialNetwork.dialogEnd = SocialNetwork::AGREE;
    const struct {
        bool restartBeforeRegistration;
        bool isNewDevice;
        unsigned coins;
    } cases[] = {{false, true, 100}, {false, false, 0}, {true, true, 100}};
    for (const auto& [restart, isNewDevice, coins] : cases) {
        SCOPED_TRACE(testing::Message() << restart << isNewDevice);
        single<Files>().setStorageFolder(single<Files>().makeTemporaryFolder());
        auto run = std::make_unique<GameRun>();
        ASSERT_TRUE(run->getReady());
        run->reward.grantReward(true); // nobody has connected
        run->facebook.connect();
        ASSERT_TRUE(runUntil([&] { return run->facebook.permissionsKnown(); }));
        EXPECT_FALSE(run->reward.isGranted());
        if (restart) {
            run.reset();
            run = std::make_unique<GameRun>();
            ASSERT_TRUE(run->getReady());
        }
        run->reward.grantReward(isNewDevice);
        run->reward.grantReward(true);
        ASSERT_TRUE(runUntil([&] { return run->reward.isGranted(); }));
        EXPECT_EQ(run->things.currency.amount(), CurrencyModel::INITIAL_FREE_CURRENCY_AMOUNT + coins);

        run.reset();
        run = std::make_unique<GameRun>();
        ASSERT_TRUE(run->getReady());
        run->reward.grantReward(true);
        EXPECT_TRUE(run->reward.isGranted());
        EXPECT_EQ(run->things.currency.amount(), CurrencyModel::INITIAL_FREE_CURRENCY_AMOUNT + coins);
        run->facebook.disconnect();
        ASSERT_TRUE(runUntil([&] { return !run->facebook.playerProfile(); }));
    }
}

TEST(FBConnectRewardModelTest, AnOldLoginMayBeToldBeforeTheDatabaseIsReady) {
    const RecordedLog log;
    auto& world = single<OuterWorld>();
    world.socialNetwork.dialogEnd = SocialNetwork::AGREE;
    world.socialNetwork.logIn("");
    ASSERT_TRUE(runUntil([&] { return world.socialNetwork.loggedIn(); }));
    world.network.change(false);
    GameRun run;
    ASSERT_TRUE(run.facebook.ready()) << "nothing can be read without a network";
    run.facebook.connectedStateChangedDelegate.call();
    ASSERT_TRUE(run.getReady());
    run.reward.grantReward(true);
    EXPECT_FALSE(run.reward.isGranted());
}

} // namespace
