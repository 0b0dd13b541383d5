#include "ui/PlayedGame.h"

#include "assets/Assets.h"
#include "assets/UpdatedAssets.h"
#include "display/SystemDialogs.h"
#include "runtime/Device.h"
#include "support/FullDisk.h"
#include "support/publishUpdate.h"
#include "util/Clock.h"
#include "view/MainMenuView.h"
#include "view/components/buttons/StyleButton.h"
#include "view/components/text/UITextField.h"
#include "view/popups/MobileFatalErrorPopup.h"
#include "view/screens/StoryView.h"

namespace {

class StartupTest : public PlayedGame {
protected:
    StartupTest() { openScreen(180, 320); } // a small picture is drawn fast

    static bool reads(const std::string& text) {
        return std::ranges::any_of(
            findOnStage<UITextField>(), [&](const UITextField* field) { return field->text() == text; });
    }

    // And a newer one, whatever becomes of the running version.
    static void publishVersion(bool isBlocked) {
        const Json info = {{"releaseNotes", "x"}, {"assetsVersion", "1"}, {"assetsChangelist", "none.json"}};
        Json old = info;
        old["deprecated"] = isBlocked;
        single<Files>().write("app-storage:/outside/updates/none.json", "{}");
        single<Files>().write("app-storage:/outside/updates/versions.json",
            writeJson({{single<Device>().applicationVersion(), old}, {"1000", info}}));
    }

    // He taps whatever there is, and pauses each game to leave it again.
    bool meetsDialogOutsideLevels(const std::string& title) {
        auto& dialogs = single<SystemDialogs>();
        const auto isThere = [&] { return dialogs.current() && dialogs.current()->title == title; };
        for (int i = 0; i < 300 && !isThere(); ++i) {
            if (dialogs.current()) { // of the outer world
                dialogs.answer({});
            } else if (isRunning()) {
                lookAway();
            } else if (const auto buttons = findOnStage<Button>(); !buttons.empty() && chance(0.7)) {
                tap(*buttons[_random.index(buttons.size())]);
            } else {
                followTutorial();
            }
            wait(600ms);
        }
        return isThere() && !isRunning();
    }

    void tapRefresh() {
        std::vector<StyleButton*> buttons;
        findIn(*findOnStage<MobileFatalErrorPopup>().front(), buttons);
        tap(*buttons.front());
    }

    Disposable _listener;
};

// Whatever is broken: at the second start the packaged files count, and no start ends without a way on.
TEST_F(StartupTest, ABrokenUpdateStopsOneStartAtMost) {
    const PublishedFile files[] = {
        {"assets/map/files/area01.json", R"({"x": 1})"},
        {"assets/common/files/tutorials.json", "[1]"},
        {"assets/common/textures/768/common_gui.xml", "<atlas/>"},
        {"assets/startupConfig_production.json", R"({"x": 1})"},
    };
    for (const PublishedFile& file : files) {
        SCOPED_TRACE(file.path);
        setSingle(std::make_unique<UpdatedAssets>()); // of another process
        storePlayer();
        publishUpdate("1.1", {file, {"assets/messages/messages-en.json", R"({"x": "x"})"}});
        Main game("");
        game.start();
        ASSERT_TRUE(playUntil([] { return isShown<MainMenuView>() || isShown<MobileFatalErrorPopup>(); }));
        wait(2s);
        if (isShown<MobileFatalErrorPopup>()) {
            EXPECT_TRUE(reads("Refresh"));
            tapRefresh();
        } else {
            game.restart();
        }
        wait(100ms);
        ASSERT_TRUE(waitFor<MainMenuView>());
        EXPECT_TRUE(reads(single<Device>().applicationVersion()));
        EXPECT_TRUE(single<Screen>().overlay().children().empty());
    }
}

// He has met the error in the level, so he tries that one again.
TEST_F(StartupTest, ABrokenLevelOfAnUpdateBeginsAfterTheRestart) {
    storePlayer();
    publishUpdate("1.1", {{"assets/puzzles/lr_level_001.json", R"({"layouts": []})"}});
    Main game("", 1);
    game.start();
    ASSERT_TRUE(waitFor<MobileFatalErrorPopup>());
    wait(2s);
    tapRefresh();
    ASSERT_TRUE(waitFor<MainMenuView>());
    EXPECT_TRUE(playUntil([this] {
        tapMainButton();
        return StartupTest::game();
    }));
}

// Who is tapping tiles may hit the button while the popup still slides in.
TEST_F(StartupTest, ARefreshLeadsToTheMenuAlsoBeforeThePopupIsOpen) {
    storePlayer();
    Main game("");
    game.start();
    ASSERT_TRUE(waitFor<MainMenuView>());
    single<EventLoop>().post({_listener.lifetime(), [] { throw std::runtime_error("broken"); }});
    wait(400ms);
    tapRefresh();
    wait(6s);
    EXPECT_TRUE(isShown<MainMenuView>());
    EXPECT_TRUE(single<Screen>().overlay().children().empty());
}

TEST_F(StartupTest, AVersionThatNoLongerWorksSaysSoAgainAndAgain) {
    storePlayer();
    publishVersion(true);
    Main game("");
    game.start();
    auto& dialogs = single<SystemDialogs>();
    for (int i = 0; i < 2; ++i) {
        ASSERT_TRUE(playUntil([&] { return dialogs.current(); }));
        dialogs.answer({.button = dialogs.current()->buttons.back()});
        EXPECT_FALSE(dialogs.current());
    }
}

// The last check was a moment ago, so the start doesn't wait for the slow answer. A running level isn't interrupted.
TEST_F(StartupTest, AVersionIsBlockedAlsoByAnAnswerThatComesLate) {
    storePlayer();
    publishVersion(true);
    const std::string version = single<Device>().applicationVersion();
    auto& dialogs = single<SystemDialogs>();
    for (const int level : {0, 1}) {
        JSONFileHelper::writeJSONFile(
            {{"lastAppVersion", version}, {"lastUpdatesCheckDate", dateJson(Clock::time())}},
            "app-storage:/updatesInfo.json");
        single<OuterWorld>().servers.setTrouble(Trouble::SLOW, 1, "https://updates.test/");
        Main game("", level);
        game.start();
        ASSERT_TRUE(
            playUntil([level] { return level == 0 ? isShown<MainMenuView>() : StartupTest::game() != nullptr; }));
        EXPECT_FALSE(dialogs.current());
        wait(10s);
        EXPECT_EQ(dialogs.current() != nullptr, level == 0);
        EXPECT_TRUE(meetsDialogOutsideLevels(Assets::strings().common.localNotifications.versionsTitle));

        game.restart();
        wait(100ms);
        ASSERT_TRUE(playUntil([&dialogs] { return dialogs.current(); }));
        EXPECT_FALSE(isShown<MainMenuView>()) << "this start waits for the answer";
    }
}

// What he has paid for waits for a start that can keep it.
TEST_F(StartupTest, AFirstStartOnAFullDiskLeadsIntoTheGameAndSaysThatNothingIsSaved) {
    Shop& shop = single<OuterWorld>().shop;
    shop.dialogEnd = Shop::BUY;
    shop.purchase(shop.products.front().id, {});
    const auto isHeld = [&] {
        std::optional<bool> held;
        shop.loadPurchases({_listener.lifetime(),
            [&held](const StoreResult&, const auto& purchases) { held = !purchases.empty(); }});
        playUntil([&held] { return held.has_value(); });
        return *held;
    };
    auto& dialogs = single<SystemDialogs>();
    {
        std::optional<FullDisk> disk(std::in_place);
        Main game("");
        game.start();
        EXPECT_TRUE(waitFor<StoryView>());
        EXPECT_EQ(_log.count("FATAL"), 1u) << _log.text(); // of the local storage
        wait(1s);
        EXPECT_FALSE(dialogs.current()) << "the story would go on below it";
        ASSERT_TRUE(meetsDialogOutsideLevels("Nothing can be saved"));
        dialogs.answer({.button = "OK"});
        disk.reset(); // he makes room
        for (int run = 0; run < 2; ++run) {
            wait(20s);
            EXPECT_TRUE(isHeld());
            EXPECT_FALSE(dialogs.current()) << "it is said once";
            game.restart();
        }
    }
    Main game("");
    game.start();
    EXPECT_TRUE(playUntil([&isHeld] { return !isHeld(); }));
}

TEST_F(StartupTest, SaysThatNothingIsSavedAlsoToWhoHasPlayedBefore) {
    for (const bool isFullAtOnce : {true, false}) {
        storePlayer(3);
        std::optional<FullDisk> disk;
        if (isFullAtOnce) {
            disk.emplace();
        }
        Main game("");
        game.start();
        if (!isFullAtOnce) {
            ASSERT_TRUE(waitFor<MainMenuView>());
            wait(1s);
            EXPECT_FALSE(single<SystemDialogs>().current());
            disk.emplace();
        }
        EXPECT_TRUE(meetsDialogOutsideLevels("Nothing can be saved"));
    }
}

} // namespace
