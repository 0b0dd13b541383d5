/*
 * Checks which request the game proposes to send at its start: a choice by weight among the
 * configured kinds that are not resting after they were last sent. The fixture writes a
 * configuration into a temporary install folder, loads it through the asset loader and replaces
 * the random source by dice that fall evenly. The tests then count proposals while they move the
 * clock and send requests.
 */
#include "model/requests/StartupRequestHelper.h"

#include "assets/Assets.h"
#include "runtime/Files.h"
#include "runtime/Random.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"
#include "util/Clock.h"
#include "util/LocalStorage.h"

#include <gtest/gtest.h>

namespace {

const RequestType INVITATION = RequestType::invitation();
const RequestType LIFE = RequestType::gift(InventoryItemType::ENERGY);

// Proposals as the game is packaged with, among others that it can't make.
class StartupRequestHelperTest : public testing::Test {
protected:
    StartupRequestHelperTest() {
        // Has to come before the loader runs, which finds the configuration by its path within the
        // install folder.
        single<Files>().setInstallFolder(_folder);
        single<Files>().write(_folder + "assets/common/files/config.json", R"({"startupRequests": [
            {"requestType": "requestInventoryItem", "inventoryItemType": "energy"}, {"requestType": "inventoryItem"},
            {"requestType": "inventoryItem", "inventoryItemType": "reshuffleBooster", "weight": 0},
            {"requestType": "invite", "weight": 15, "coolDown": 3600},
            {"requestType": "inventoryItem", "inventoryItemType": "energy", "weight": 3, "coolDown": 1800}]})");
        single<AssetsSettings>().texturesSize = 768;
        AssetsLoader loader(AssetsKind::FILES);
        loader.queueReference("common/files/config.json");
        const Lifetime lifetime;
        double loaded = 0;
        loader.load({lifetime, [&](double ratio) { loaded = ratio; }});
        // The loader reports its progress while the loop turns, and the files may be taken over
        // only when the ratio has reached 1.
        while (loaded < 1) {
            _loop.turn();
        }
        Assets::common().files.fill(loader);
        setSingle<IRandom>(std::make_unique<Dice>());
    }
    ~StartupRequestHelperTest() override { single<Files>().deleteFolder(_folder); }

    // How often each comes in eighteen throws: "15 3".
    static std::string proposals(bool skipInviteType = false) {
        int invitations = 0;
        int lives = 0;
        for (int i = 0; i < 18; ++i) {
            const auto type = StartupRequestHelper::getRequestToSend(skipInviteType);
            invitations += type == INVITATION;
            lives += type == LIFE;
        }
        return std::to_string(invitations) + " " + std::to_string(lives);
    }

    // Falls on each side in turn.
    struct Dice : IRandom {
        // Gives the middle of each eighteenth, from 0.5/18 to 17.5/18. The weights 15 and 3 add up
        // to 18, so eighteen throws in a row yield exactly 15 and 3, whichever side comes first.
        double next() override { return (side++ % 18 + 0.5) / 18; }
        int side = 0;
    };

    const std::string _folder = single<Files>().makeTemporaryFolder();
    RecordedLog _log;
    ManualLoop _loop;
};

TEST_F(StartupRequestHelperTest, WeighsTheKindsThatDoNotRest) {
    EXPECT_EQ(proposals(), "15 3");
    EXPECT_EQ(proposals(true), "0 18");

    StartupRequestHelper::onStartupRequestSent(INVITATION);
    EXPECT_EQ(proposals(), "0 18");
    // The invitation rests for 3600 s and the life for 1800 s. Sent half an hour apart, both rest
    // until the same moment.
    _loop.advance(1800s);
    StartupRequestHelper::onStartupRequestSent(LIFE);
    EXPECT_EQ(proposals(), "0 0");
    // At exactly 3600 s both still rest; a millisecond later they are free.
    _loop.advance(1800s); // both end with it
    EXPECT_EQ(proposals(), "0 0");
    _loop.advance(1ms);
    EXPECT_EQ(proposals(), "15 3");

    // Nearly 116 days ahead. Once the clock is back, a time of sending in the future must not keep
    // the life resting.
    Clock::setTime(Clock::time() + 1e10);
    StartupRequestHelper::onStartupRequestSent(LIFE);
    Clock::setTime(0);
    EXPECT_EQ(proposals(), "15 3") << "the clock was wrong";

    const std::string store = std::string(Files::STORAGE) + LocalStorage::STORE_NAME + ".json";
    single<Files>().deleteFile(store);
    // Puts a folder where the store's file belongs, so that writing the file fails. The rest of
    // the invitation must then hold within the running game.
    single<Files>().write(store + "/in the way", "");
    StartupRequestHelper::onStartupRequestSent(INVITATION);
    EXPECT_EQ(proposals(), "0 18") << "the device refuses to save, and the game goes on";
}

} // namespace
