#include "config/FirstLaunch.h"
#include "config/ApplicationStartupConfig.h"
#include "outside/OuterWorld.h"
#include "runtime/Files.h"
#include "service/ApplicationService.h"
#include "service/db/databaseKey.h"
#include "support/FullDisk.h"
#include "support/RunUntil.h"
#include "util/log/Log.h"

#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <unistd.h>

namespace {

class FirstLaunchTest : public testing::Test {
protected:
    ~FirstLaunchTest() override { std::filesystem::remove_all(_folder); }

    // As a new process does it.
    FirstLaunch launch() {
        disposeSingles();
        Log::loggers().clear();
        single<Files>().setStorageFolder(_folder);
        return readFirstLaunch();
    }

    const std::filesystem::path _folder =
        std::filesystem::temp_directory_path() / ("first-launch-" + std::to_string(getpid()));
};

// Whichever of its two places is lost or damaged, the player's database still opens.
TEST_F(FirstLaunchTest, IsRememberedInTwoPlaces) {
    const FirstLaunch first = launch();
    EXPECT_TRUE(first.isNow);
    for (const std::string place : {"firstLaunch.json", "LotusReach.json"}) {
        for (const std::string damage : {"", "{}", R"({"firstLaunchDa)"}) {
            SCOPED_TRACE(place + damage);
            ASSERT_TRUE(std::filesystem::remove(_folder / place));
            if (!damage.empty()) {
                std::ofstream(_folder / place) << damage;
            }
            const FirstLaunch next = launch();
            EXPECT_FALSE(next.isNow);
            EXPECT_EQ(next.deviceSeed, first.deviceSeed);
            EXPECT_EQ(next.version, first.version);
            EXPECT_NEAR(next.date, first.date, 1000);
        }
    }
}

// A new seed would lock the player out of his database.
TEST_F(FirstLaunchTest, DoesNotBeginAnewWhileItCantBeRead) {
    launch();
    for (const std::string place : {"firstLaunch.json", "LotusReach.json"}) {
        std::filesystem::remove(_folder / place);
        std::filesystem::create_directory(_folder / place); // there, but not to be read
    }
    const FirstLaunch next = launch();
    EXPECT_FALSE(next.isNow);
    EXPECT_FALSE(next.isStored);
}

// The next start couldn't open it.
TEST_F(FirstLaunchTest, LeavesNoDatabaseWhenItCantBeStored) {
    std::optional<FullDisk> disk(std::in_place);
    const FirstLaunch first = launch();
    disk.reset(); // the player has made room
    single<Files>().write(DBService::NORMAL_DB_FILENAME, "of an older version");
    single<OuterWorld>();
    const ApplicationService services({.backendServerUrl = std::string(Servers::GAME_SERVER)}, first);
    EXPECT_TRUE(runUntil([&] { return services.db.ready(); }));
    EXPECT_FALSE(single<Files>().exists(DBService::ENCRYPTED_DB_FILENAME));
    EXPECT_TRUE(single<Files>().exists(DBService::NORMAL_DB_FILENAME)) << "it is taken over when it can be stored";
}

TEST_F(FirstLaunchTest, MakesAKeyForThisInstallationAlone) {
    EXPECT_EQ(databaseKey(0.25).size(), 32u);
    EXPECT_EQ(databaseKey(0.25), databaseKey(0.25));
    EXPECT_NE(databaseKey(0.25), databaseKey(0.26));
}

} // namespace
