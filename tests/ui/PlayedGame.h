/*
 * Prepares the program for a test and plays it through what is on the stage: taps, signals and
 * time that passes. The constructor sets up the random numbers, the install folder and the screen;
 * a test may then store a player's earlier progress, before it makes and starts its own Main. The
 * helpers look views up anew with each call, so they keep working when one screen replaces
 * another. The game and the player draw from two separate generators that begin with the same
 * seed.
 */
#pragma once

#include "controller/Main.h"
#include "display/Bitmap.h"
#include "model/game/GameModel.h"
#include "outside/OuterWorld.h"
#include "runtime/Dates.h"
#include "runtime/Random.h"
#include "service/db/DBService.h"
#include "service/db/databaseKey.h"
#include "support/RecordedLog.h"
#include "ui/Player.h"
#include "ui/findOnStage.h"
#include "util/JSONFileHelper.h"
#include "view/ApplicationView.h"
#include "view/MainMenuView.h"
#include "view/ScreenView.h"
#include "view/components/buttons/JellyButton.h"
#include "view/game/GameField.h"
#include "view/popups/AnimationAndTextPopup.h"
#include "view/popups/level/GameStartPopup.h"
#include "view/tutorials/TutorialStepHoleView.h"

#include <cstdlib>
#include <filesystem>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

// The whole program but its window, with all its files.
class PlayedGame : public testing::Test {
protected:
    PlayedGame() {
        setSingle<IRandom>(std::make_unique<SeededRandom>(_seed));
        install();
        openScreen();
        single<OuterWorld>().servers.answerTime = 0ms;
    }

    // The packaged files, but with the test world's addresses: the game may have been made for real servers.
    static void install() {
        const std::string folder = single<Files>().makeTemporaryFolder();
        std::filesystem::create_directory(folder + "assets");
        for (const auto& entry : std::filesystem::directory_iterator(ASSETS_DIR)) {
            // The iterator does not descend, so a subfolder is linked as a whole. A relative
            // target would be resolved from the link's own folder, so ASSETS_DIR has to be
            // absolute.
            std::filesystem::create_symlink(entry.path(), folder + "assets/" + entry.path().filename().string());
        }
        JSONFileHelper::writeJSONFile({{"serverUrl", Servers::GAME_SERVER}, {"facebookApplicationKey", "tilegame"},
                                          {"updatesBaseUrl", "https://updates.test/"},
                                          {"updatesVersionsFileUrl", "https://updates.test/versions.json"}},
            folder + "assets/startupConfig_production.json");
        single<Files>().setInstallFolder(folder);
    }

    // Somebody who began with that version.
    static void storePlayer(const char* firstVersion = "17") {
        // A new folder with each call, so that nothing stored for an earlier player is found
        // again.
        single<Files>().setStorageFolder(single<Files>().makeTemporaryFolder());
        JSONFileHelper::writeJSONFile(
            {{"firstLaunchDate", dateText(0)}, {"firstLaunchVersion", firstVersion}, {"deviceSeed", 0.5}},
            "app-storage:/firstLaunch.json");
    }
    void storePlayer(int passedLevels, const std::vector<std::string>& checkpoints = {}) {
        storePlayer();
        // The key is made from the same 0.5 that was just stored as deviceSeed; the two must stay
        // equal.
        DBService db(databaseKey(0.5));
        ASSERT_TRUE(playUntil([&db] { return db.ready(); }));
        std::vector<SqlStatement> rows;
        for (int i = 0; i < passedLevels; ++i) {
            // The first area has 12 levels, the others 15: i = 11 gives area 0, level 11; i = 12
            // gives area 1, level 0; i = 27 gives area 2, level 0.
            const int area = i < 12 ? 0 : 1 + (i - 12) / 15;
            rows.push_back(db.scores.updateScore({area, i < 12 ? i : (i - 12) % 15, 100, 1}));
        }
        for (const std::string& checkpoint : checkpoints) {
            rows.push_back(db.checkpoints.addCheckpoint(checkpoint));
        }
        // Stored for any count: 12 passed levels give "13", which is indeed the first level of
        // area 1, while 7 give "8", which begins no area.
        const auto levelNumber = std::to_string(passedLevels + 1); // should it be the first of an area
        rows.push_back(db.socialActions.updateSocialAction({"areaUnlock", levelNumber, 1, 2, 1}));
        // db is destroyed at the end of this function, so the rows have to be complete before it
        // returns.
        const auto storing = db.perform(rows);
        ASSERT_TRUE(playUntil([&storing] { return storing->complete(); }));
    }

    static void openScreen(int width = 360, int height = 640) { single<Screen>().open("Ember Pairs", width, height); }

    void wait(Timers::Delay time) { _player.wait(time); }
    template <class Condition>
    bool playUntil(const Condition& condition) {
        return _player.waitUntil(condition);
    }

    template <class T>
    static bool isShown() {
        return !findOnStage<T>().empty();
    }
    // Being on the stage is enough here, even if the view is still moving in; callers add a wait
    // of their own before they tap it.
    template <class T>
    bool waitFor() {
        return playUntil([] { return isShown<T>(); });
    }

    void tap(const DisplayObject& object) {
        _player.tap(object);
        wait(20ms);
    }

    // The button that the player is meant to tap, if there is one.
    void tapMainButton() {
        // Relies on findOnStage listing the main button last. Without a button nothing is tapped,
        // and the test notices only by what then fails to appear.
        if (const auto buttons = findOnStage<JellyButton>(); !buttons.empty()) {
            tap(*buttons.back());
        }
    }

    bool startUntilMenu(Main& game) {
        game.start();
        const bool isShown = waitFor<MainMenuView>();
        wait(1s);
        return isShown;
    }

    // Over the menu to the map, where the newest level is offered.
    bool startUntilLevelIsOffered(Main& game) {
        if (!startUntilMenu(game)) {
            return false;
        }
        tapMainButton();
        const bool isOffered = waitFor<GameStartPopup>();
        wait(2s);
        return isOffered;
    }

    // Does what the tutorial on the screen asks for: taps into its hole, or anywhere.
    void followTutorial() {
        const auto holes = findOnStage<TutorialStepHoleView>();
        const Stage& stage = single<Screen>().stage();
        // A hole without width counts as none. One at x = 100 with a width of 40 is tapped at 120,
        // its middle.
        if (!holes.empty() && holes.back()->holeRect().width > 0) {
            const Rectangle hole = holes.back()->holeRect();
            single<Screen>().tap({hole.x + hole.width / 2, hole.y + hole.height / 2});
        } else if (isShown<AnimationAndTextPopup>()) {
            tapMainButton();
        } else {
            single<Screen>().tap({stage.width() / 2, stage.height() / 2});
        }
        wait(200ms);
    }

    // Null while no GameField is on the stage. Ask again after anything that may replace the
    // field, rather than keep the pointer.
    static GameModel* game() {
        const auto fields = findOnStage<GameField>();
        return fields.empty() ? nullptr : &fields.front()->gameModel();
    }
    static bool isRunning() { return game() && game()->stateModel().gameState() == GameStateType::RUNNING; }

    void lookAway() {
        // Rendering stops before the game hears that it is put away, and is back before it hears
        // that it is active again, so no frame is drawn in between.
        single<EventLoop>().setRendering(false);
        single<Screen>().deactivatedSignal.call();
        wait(100ms);
        single<EventLoop>().setRendering(true);
        single<Screen>().activatedSignal.call();
    }

    // Whatever a player may do: mostly taps, but also a turn of the device, a look at something else, and a restart.
    void doAnything(Main& game) {
        const auto buttons = findOnStage<Button>();
        // A later chance is drawn only if the earlier ones failed: 2 % restart, 4.9 % (0.98 *
        // 0.05) open a screen, about 4.7 % look away. With buttons on the stage, some 62 % tap one
        // of them and 27 % tap anywhere.
        if (chance(0.02)) {
            game.restart();
        } else if (chance(0.05)) {
            chance(0.5) ? openScreen(360, 640) : openScreen(640, 360);
        } else if (chance(0.05)) {
            lookAway();
        } else if (!buttons.empty() && chance(0.7)) {
            tap(*buttons[_random.index(buttons.size())]);
        } else {
            const Stage& stage = single<Screen>().stage();
            single<Screen>().tap({_random.next() * stage.width(), _random.next() * stage.height()});
        }
        wait(chance(0.3) ? 1500ms : 100ms);
    }

    // One screen is there, whole, and takes touches.
    static bool answers() {
        const auto screens = findOnStage<ScreenView>();
        const auto views = findOnStage<ApplicationView>();
        // The sizes are compared before the first elements are used, so an empty stage gives
        // false. So do two screens at once.
        return screens.size() == 1 && screens[0]->alpha() == 1 && screens[0]->touchable() && views.size() == 1 &&
               views[0]->touchable();
    }

    static void savePicture(const std::string& name) {
        std::filesystem::create_directories(PICTURES_DIR);
        single<Screen>().picture().savePng(PICTURES_DIR "/" + name + ".png");
    }

    // Takes one number from _random, so a call added or left out changes everything that a seed
    // leads to afterwards.
    bool chance(double chance) { return _random.next() < chance; }

    // The same each time, so that a check fails only after a change. SEED=17 plays in another way.
    std::uint64_t _seed = std::getenv("SEED") ? std::strtoull(std::getenv("SEED"), nullptr, 10) : 1;
    // Declared after _seed, since members are initialised in the order of their declaration.
    SeededRandom _random{_seed};
    Player _player;
    RecordedLog _log;
};
