/*
 * Checks how the startup settings are put together from the packaged file, a downloaded one and
 * the installation's test group. The fixture installs a valid packaged file; tests then add a
 * download or a list of groups and read the result for a fixed first launch. The last test needs
 * no files and checks on its own how values for a group replace the common ones.
 */
#include "config/ApplicationStartupConfig.h"
#include "assets/UpdatedAssets.h"
#include "config/FirstLaunch.h"
#include "runtime/Dates.h"
#include "runtime/Files.h"
#include "runtime/Single.h"
#include "support/RecordedLog.h"
#include "util/TestGroupDataProcessor.h"
#include "util/TestGroupsHelper.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

namespace {

const std::string PACKAGED = R"({"serverUrl": "https://packaged.test/", "facebookApplicationKey": "game",
    "updatesBaseUrl": "https://updates.test/", "updatesVersionsFileUrl": "https://updates.test/versions.json"})";

class ApplicationStartupConfigTest : public testing::Test {
protected:
    // A fresh install folder for each test, with a packaged file that is always usable to fall
    // back on.
    ApplicationStartupConfigTest() {
        _installFolder = single<Files>().makeTemporaryFolder();
        single<Files>().setInstallFolder(_installFolder);
        install("startupConfig_production.json", PACKAGED);
    }

    void install(const std::string& name, const std::string& content) {
        single<Files>().write(_installFolder + "assets/" + name, content);
    }
    // As an update does it.
    static void download(const std::string& name, const std::string& content) {
        // The file is written first, and only then is the update switched to, with this file as
        // the only one it brings.
        const std::string folder = "app-storage:/assets/new/";
        single<Files>().write(folder + "assets/" + name, content);
        single<UpdatedAssets>().switchTo(folder, Version("1.1"), {"assets/" + name}, "update");
    }

    const RecordedLog _log;
    std::string _installFolder;
    // Just after midnight, with version 1.0 and seed 0.5. The limits in the test group conditions
    // are chosen to lie right at these values.
    FirstLaunch _firstLaunch{
        .date = localMidnight(31, 12, 2015) + 1, .version = "1.0", .deviceSeed = 0.5, .isNow = false};
};

TEST_F(ApplicationStartupConfigTest, TakesADownloadedFileUnlessItIsBroken) {
    // A download counts only if it is a whole JSON object with both the server's address and the
    // application key as usable values. A key for some other group doesn't stand in for the common
    // one.
    const std::pair<const char*, const char*> downloads[] = {
        {R"({"serverUrl": "https://new.test/", "facebookApplicationKey": "game"})", "https://new.test/"},
        {R"({"serverUrl": "https://new.test/", "facebookAppl)", "https://packaged.test/"},
        {R"({"serverUrl": "https://new.test/"})", "https://packaged.test/"},
        {R"({"serverUrl": null, "facebookApplicationKey": "game"})", "https://packaged.test/"},
        {R"({"serverUrl/others": "https://new.test/", "facebookApplicationKey": "game"})", "https://packaged.test/"},
        {"[]", "https://packaged.test/"},
    };
    // The whole table runs once per group, to show that a locked group doesn't change which file
    // is taken.
    for (const char* group : {"", "mine"}) {
        TestGroupsHelper::lockTestGroup(*group ? std::optional<std::string>(group) : std::nullopt);
        for (const auto& [content, url] : downloads) {
            download("startupConfig_production.json", content);
            EXPECT_EQ(readStartupConfig(_firstLaunch).backendServerUrl, url) << content;
        }
    }
}

// Else no later update could mend it.
TEST_F(ApplicationStartupConfigTest, AsksForUpdatesAlsoWhereThePackageSays) {
    const UpdateServerConfig packaged{"https://updates.test/", "https://updates.test/versions.json"};
    EXPECT_EQ(readStartupConfig(_firstLaunch).updateServers, std::vector{packaged});
    download("startupConfig_production.json", PACKAGED);
    // The download names the same server as the package, which must not be listed twice.
    EXPECT_EQ(readStartupConfig(_firstLaunch).updateServers, std::vector{packaged});
    download("startupConfig_production.json", R"({"serverUrl": "https://new.test/", "facebookApplicationKey": "game",
        "updatesBaseUrl": "https://new.test/"})");
    // Without an address for the versions file the name "versions.json" is used. The downloaded
    // server comes first, the packaged one stays behind it.
    const UpdateServerConfig updated{"https://new.test/", "versions.json"};
    EXPECT_EQ(readStartupConfig(_firstLaunch).updateServers, (std::vector{updated, packaged}));
}

TEST_F(ApplicationStartupConfigTest, GivesEachInstallationItsTestGroup) {
    // Limits include the value itself: seed 0.5 passes both "0.5" as maximum and 0.5 as minimum.
    // Numbers may be written as text, and a limit that can't be read, such as "soon", is ignored.
    // An unknown key doesn't exclude anybody, but a missing key or one that isn't text does.
    const std::pair<const char*, bool> conditions[] = {
        {R"({"key": "deviceSeed", "maxValue": "0.5"})", true},
        {R"({"key": "deviceSeed", "minValue": 0.5, "maxValue": "soon"})", true},
        {R"({"key": "deviceSeed", "minValue": 0.51})", false},
        {R"({"key": "firstLaunchVersion", "maxValue": "1"})", false}, // of two that begin alike the longer is greater
        {R"({"key": "firstLaunchVersion", "minValue": "0.9", "maxValue": "1.0"})", true},
        {R"({"key": "appVersion", "minValue": "1000"})", false},
        {R"({"key": "firstLaunchDate", "minValue": "31.12.2015"})", true},
        {R"({"key": "firstLaunchDate", "maxValue": "31.12.2015"})", false}, // the day's first moment
        {R"({"key": "firstLaunchDate", "maxValue": "1.1.2016"})", true},
        {R"({"key": "weather"})", true},
        {R"({"minValue": 0})", false},
        {R"({"key": null})", false},
        {R"({"key": 5})", false},
    };
    for (const auto& [condition, holds] : conditions) {
        // A group without conditions and an entry that is no object come before the group under
        // test. Neither may be picked, or the cases that expect no group would get one.
        install("testGroups.json", std::string(R"({"testGroups": [{"name": "empty", "conditions": []}, "broken",
            {"name": "lucky", "conditions": [)") +
                                       condition + "]}]}");
        EXPECT_EQ(TestGroupsHelper::getTestGroupName(_firstLaunch).has_value(), holds) << condition;
    }
}

TEST(TestGroupDataProcessor, LetsTheGroupsValuesWin) {
    // The processor works for group g. "a/g" replaces "a" in either order, even with 0 or an empty
    // text. Values for group h are dropped; if there is no common value either, as for "b/h", the
    // key remains with null. Nested objects and lists are treated the same way.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"a/g": 0, "a": 1})", R"({"a":0})"},
        {R"({"a": 1, "a/g": ""})", R"({"a":""})"},
        {R"({"a": false, "a/h": 2, "b/h": 3})", R"({"a":false,"b":null})"},
        {R"([{"a": {"b": 1, "b/g": [{"c/g": 2}]}}, null, 0])", R"([{"a":{"b":[{"c":2}]}},null,0])"},
        {R"({})", R"({})"},
    };
    for (const auto& [data, result] : cases) {
        EXPECT_EQ(writeJson(*TestGroupDataProcessor("g").process(parseJson(data))), result) << data;
    }
}

} // namespace
