/*
 * Loads text and level bundles from real files in a temporary folder that serves as the install
 * folder. A test writes its files with write(), then load() starts the bundle and waits for it to
 * finish. The file and update services are shared by the whole process, so each test sets its own
 * folders and names its own files.
 */
#include "assets/LevelBundle.h"
#include "assets/StringsAssetsBundle.h"
#include "assets/UpdatedAssets.h"
#include "runtime/Files.h"
#include "runtime/Single.h"
#include "support/RunUntil.h"

#include <gtest/gtest.h>

namespace {

// Bundles of files that the test writes.
class BundlesTest : public testing::Test {
protected:
    BundlesTest() {
        _files.setInstallFolder(_folder);
        single<AssetsSettings>().texturesSize = 768;
    }
    ~BundlesTest() override { _files.deleteFolder(_folder); }

    void write(const std::string& path, const std::string& content) { _files.write(_folder + path, content); }

    // Passes on the result of the wait, so that a test can stop at once if the loading doesn't
    // end.
    bool load(ILoader& bundle) {
        bundle.load();
        return runUntil([&] { return bundle.isLoadingComplete(); });
    }

    Files& _files = single<Files>();
    const std::string _folder = _files.makeTemporaryFolder();
};

TEST_F(BundlesTest, ReadTheTextsOfThePlayersLanguage) {
    write("assets/messages/messages-en.json", R"({
        "common.buttons.okLabel": "OK", "common.buttons.yesLabel": "Yes", "common.levelName": "Level [NUM] of [NUM]"})");
    write("assets/messages/messages-de.json", R"({
        "common.buttons.okLabel": "Gut\\ngemacht", "common.areas.2.name": "Wald", "common.areas.-1.name": "x",
        "common.areas.4000000000.name": "x", "common.buttons": "x", "map.title": "x",
        "common.tutorials.first.step_2.text": "Tippe!"})");

    StringsAssetsBundle strings;
    // A reference into the bundle, taken before anything is loaded. The checks below read new
    // texts through it, so loading has to change the text in place rather than replace the object.
    const std::string& ok = strings.common.buttons.okLabel;
    EXPECT_EQ(ok, NO_TRANSLATION);
    EXPECT_EQ(strings.common.popups.facebookConnectPopup.getRewardDescription(50),
        std::string(strings.common.popups.facebookConnectPopup.descriptionReward));

    strings.setLanguageKey("ja"); // a language without texts reads English
    ASSERT_TRUE(load(strings));
    EXPECT_EQ(ok, "OK");
    // Only the first placeholder is filled by the one number given.
    EXPECT_EQ(strings.common.getLevelName(5), "Level 5 of [NUM]");

    strings.setLanguageKey("de");
    ASSERT_TRUE(load(strings));
    // The file holds a backslash followed by n, which the bundle turns into a real line break.
    EXPECT_EQ(ok, "Gut\ngemacht");
    // Index 2 is the highest usable one, which makes three areas. The indexes -1 and 4000000000
    // have to be ignored and must not stretch the list.
    ASSERT_EQ(strings.common.areas.size(), 3u);
    EXPECT_EQ(std::string(strings.common.areas[2].name), "Wald");
    // Areas 0 and 1 exist only because area 2 does, and keep the mark for a missing text.
    EXPECT_EQ(std::string(strings.common.areas[0].name), NO_TRANSLATION);
    EXPECT_EQ(strings.common.tutorials.stepText("first", "step_2", "text"), "Tippe!");
    EXPECT_EQ(strings.common.tutorials.stepText("first", "step_1", "text"), NO_TRANSLATION);
}

TEST_F(BundlesTest, FollowTheLevelAndPreferWhatAnUpdateHasBrought) {
    write("assets/puzzles/lr_level_007.json", R"({"level": "packaged"})");
    write("assets/puzzles/lr_level_008.json", "cut o");
    LevelBundle level;
    level.setLevelNumber(7);
    ASSERT_TRUE(load(level));
    EXPECT_EQ(JsonView(level.currentLevelData())["level"].text(), "packaged");

    // Setting the same number again keeps what is loaded, while another number makes the bundle
    // incomplete until the next load.
    level.setLevelNumber(7);
    EXPECT_TRUE(level.isLoadingComplete());
    level.setLevelNumber(8);
    EXPECT_FALSE(level.isLoadingComplete());
    ASSERT_TRUE(load(level)); // a broken file is as good as none
    EXPECT_FALSE(level.currentLevelData());

    _files.setStorageFolder(_folder + "storage");
    const std::string file = "assets/puzzles/lr_level_007.json";
    // From here on level 7 exists twice, in the package and in the update's folder. The list names
    // the files that the update brings.
    single<UpdatedAssets>().switchTo("app-storage:/assets/a/", Version("1.1"), {file}, "update");
    // In the first round the update's file is whole and wins; in the second it is cut off and the
    // packaged one is read. Each round takes a new bundle, so nothing loaded earlier can hide the
    // result.
    for (const std::string expected : {"updated", "packaged"}) {
        _files.write("app-storage:/assets/a/" + file, expected == "updated" ? R"({"level": "updated"})" : "cut o");
        LevelBundle updated;
        updated.setLevelNumber(7);
        ASSERT_TRUE(load(updated));
        EXPECT_EQ(JsonView(updated.currentLevelData())["level"].text(), expected);
    }
    single<UpdatedAssets>().choose();
    EXPECT_FALSE(single<UpdatedAssets>().assetsVersion()) << "a broken file ends the update with this run";
}

} // namespace
