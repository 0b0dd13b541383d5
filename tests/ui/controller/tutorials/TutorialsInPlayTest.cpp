/*
 * Plays the whole game with its packaged tutorials and checks that they begin where their triggers
 * say and leave the player free afterwards. readMoment turns a tutorial's first trigger into a
 * Moment, bring starts a game for it and repeats approach until the tutorial begins, and goesOn
 * follows what is shown until the player can act again. Whether a tutorial has begun is read from
 * the log alone, so the tests that go through several moments clear the log before each of them.
 */
#include "ui/PlayedGame.h"

#include "assets/Assets.h"
#include "model/levels/LevelId.h"
#include "runtime/EventLoop.h"
#include "util/JSONFileHelper.h"
#include "util/LocalStorage.h"
#include "util/randomizers/shuffle.h"
#include "view/MainMenuView.h"
#include "view/game/GameView.h"
#include "view/map/MapView.h"
#include "view/popups/AbstractPopup.h"
#include "view/popups/PopupsLayer.h"
#include "view/popups/level/GameStartPopup.h"
#include "view/popups/level/GameWinPopup.h"
#include "view/screens/StoryView.h"
#include "view/tutorials/TutorialView.h"
#include "view/tutorials/TutorialsTriggers.h"

#include <nlohmann/json.hpp>

namespace {

// Where a tutorial comes, for a player who has passed so many levels.
struct Moment {
    std::string tutorial;
    std::string trigger;
    int passedLevels = 23;
    int level = 24;
};

// Takes the first of the three keys whose number is not zero, so a zero counts like a missing key:
// with minNumber 0 and maxNumber 7 the result is 7.
int numberOf(JsonView condition) {
    for (const char* key : {"equalsNumber", "minNumber", "maxNumber"}) {
        if (const int number = condition[key].int32()) {
            return number;
        }
    }
    return 0;
}

// Looks at the first trigger only, so an entry needs at least one. The conditions are taken in
// their order and a later one overwrites what an earlier one has set. Without a condition that
// matters, the player has passed 23 levels and plays level 24.
Moment readMoment(const std::string& tutorial, JsonView entry, JsonView locks) {
    const JsonView trigger = entry["triggers"].elements().front();
    Moment moment{tutorial, trigger["triggerType"].text()};
    if (moment.trigger.starts_with(TutorialsTriggers::FAILED_LEVEL_POPUP_WITH_CONSTRAINT)) {
        moment.passedLevels = 0; // more time is free in the first level
        moment.level = 1;
    }
    for (const JsonView condition : trigger["conditions"].elements()) {
        const std::string type = condition["conditionType"].text();
        if (type == "puzzleLevelNumber") {
            moment.level = numberOf(condition);
            // The level is the next one to be passed: for number 5 the player has passed 4.
            moment.passedLevels = moment.level - 1;
        } else if (type == "inventoryItemUnlocked") {
            // The condition names an item but no level, so the level comes from the game's table
            // of locks. An item that opens at level 12 gives 11 passed levels.
            moment.level = locks[condition["itemTypeId"].text()].int32();
            moment.passedLevels = moment.level - 1;
        } else if (type == "playerLevelNumber" &&
                   (condition["equalsNumber"].present() || condition["minNumber"].present())) {
            // Sets the progress alone, so minNumber 30 gives 29 passed levels. A condition with
            // nothing but maxNumber never gets here, and the progress stays as it was.
            moment.passedLevels = numberOf(condition) - 1;
        }
    }
    return moment;
}

class TutorialsInPlayTest : public PlayedGame {
protected:
    // Each Moment holds its own strings, so the list can outlive the two trees that are read here.
    static std::vector<Moment> packagedMoments() {
        const JsonTree tutorials = JSONFileHelper::parseFile("assets/common/files/tutorials.json");
        const JsonTree config = JSONFileHelper::parseFile("assets/common/files/config.json");
        std::vector<Moment> moments;
        for (const auto& [name, entry] : JsonView(tutorials)["tutorials"].members()) {
            moments.push_back(readMoment(std::string(name), entry, JsonView(config)["game"]["inventoryItemLocks"]));
        }
        return moments;
    }

    // Of somebody who has played before.
    void start(int passedLevels, int level, const std::vector<std::string>& checkpoints = {}) {
        // The old game has to go first. Otherwise it would live on while the stored player is
        // changed and the new Main is built, since the assignment below destroys it only after
        // that.
        _game.reset();
        storePlayer(passedLevels, checkpoints);
        _game = std::make_unique<Main>("", level);
        _game->start();
    }
    void startAnew() {
        _game.reset();
        // An empty folder takes the place of storePlayer: this player has nothing stored.
        single<Files>().setStorageFolder(single<Files>().makeTemporaryFolder());
        *LocalStorage::getObject("firstLaunch") = Json::object(); // it was read before
        _game = std::make_unique<Main>("");
        _game->start();
    }

    // Takes one pair after the other, without the tapping.
    void solvePair() {
        const auto pairs = game()->currentLayout().getSolvablePairs();
        // In this case the call solves nothing, and the pair is left to the next call.
        if (pairs.empty()) {
            game()->shuffle();
            wait(2s);
        } else {
            game()->solveTilePair(pairs.front());
        }
        wait(100ms);
    }

    // Does what the player would to get there.
    void approach(const std::string& trigger) {
        // Takes one step per call, and the first case that fits wins. A tutorial comes first
        // because it may lie over any of the others. The trigger matters only while a level runs;
        // an empty one makes act solve pairs. When nothing fits, the call just lets 100 ms pass.
        if (isShown<TutorialView>()) {
            followTutorial();
        } else if (isShown<StoryView>()) {
            tap(*findOnStage<StoryView>().front());
        } else if (isShown<MainMenuView>()) {
            tapMainButton();
        } else if (isRunning()) {
            act(trigger);
        } else if (isShown<AbstractPopup>()) {
            // Gives the tutorial up to 5 s (50 times 100 ms). A tap on the main button before that
            // could leave the popup too early.
            for (int i = 0; i < 50 && !isShown<TutorialView>(); ++i) {
                wait(100ms); // a tutorial may come with it, when a score has been counted
            }
            if (!isShown<TutorialView>()) {
                tapMainButton();
            }
        }
        wait(100ms);
    }
    void act(const std::string& trigger) {
        if (trigger == TutorialsTriggers::LOCKED_TILE_CLICKED) {
            const auto tiles = findOnStage<TileView>();
            // Any visible tile may be hit, free or locked; bring repeats the step until the
            // tutorial comes.
            _player.tap(*tiles[single<IRandom>().index(tiles.size())]);
        } else if (trigger.starts_with(TutorialsTriggers::FAILED_LEVEL_POPUP_WITH_CONSTRAINT)) {
            // No pair is solved here, because the level has to be lost and not won.
            _player.skip(5s);
        } else if (trigger.starts_with(TutorialsTriggers::GAME_UNSOLVABLE_POPUP_WITH_BOOSTER)) {
            // Calls the delegate directly, as playing on would reach a layout without pairs only
            // by chance.
            game()->levelNeedsReshuffleDelegate.call(false);
        } else {
            solvePair();
        }
    }

    bool hasBegun(const std::string& tutorial) const { return _log.count("Tutorial begins: " + tutorial) > 0; }

    // Plays until the tutorial begins. False when nothing shows it.
    bool bring(const Moment& moment) {
        // "uest" without its first letter finds both "Quest" and "quest". Such moments get level 0
        // in start below, which leaves the player on the map.
        const bool comesOnMap = moment.trigger == TutorialsTriggers::LEVEL_START_POPUP_OPENED ||
                                moment.trigger.find("uest") != std::string::npos;
        // Needs the very first start, so the moment's numbers are not used.
        if (moment.trigger == TutorialsTriggers::MAP_SHOWN) {
            startAnew();
        } else {
            // The intro to the quests is stored as a checkpoint, so that it does not come in place
            // of the later tutorial.
            const bool comesLater = moment.trigger == TutorialsTriggers::FIRST_QUEST_COMPLETED;
            start(moment.passedLevels, comesOnMap ? 0 : moment.level,
                comesLater ? std::vector<std::string>{"tutorial_questsIntro"} : std::vector<std::string>());
        }
        // The limit turns a tutorial that never comes into a false result instead of an endless
        // loop.
        for (int step = 0; step < 400 && !hasBegun(moment.tutorial); ++step) {
            approach(moment.trigger);
        }
        return hasBegun(moment.tutorial);
    }

    // The tutorials are over, and something takes the player's taps.
    bool goesOn() {
        // A running level or a popup is asked for only while the GameView is shown. On the other
        // screens it is enough that no tutorial is left and that answers() holds.
        return playUntil([this] {
            if (isShown<TutorialView>()) {
                followTutorial();
            }
            return !isShown<TutorialView>() && answers() &&
                   (isRunning() || isShown<AbstractPopup>() || !isShown<GameView>());
        });
    }

    std::unique_ptr<Main> _game;
};

// First start: the player does only what he is pointed at, and takes tiles.
TEST_F(TutorialsInPlayTest, LeadANewPlayerToTheStartOfHisSecondLevel) {
    startAnew();
    const auto followUntil = [this](const std::string& tutorial) {
        return playUntil([&] {
            if (hasBegun(tutorial)) {
                return true;
            }
            // approach is called for these two only. In other places it would press the main
            // button by itself, and a tutorial that fails to point there would go unnoticed.
            if (isShown<StoryView>() || isShown<TutorialView>()) {
                approach("");
            }
            return false;
        });
    };
    ASSERT_TRUE(followUntil("level1onMap"));
    ASSERT_TRUE(followUntil("firstLevel"));
    // Counted while the tutorial is still to take its pair, so that exactly two tiles are missing
    // afterwards.
    const auto tiles = game()->currentLayout().getUnsolvedTiles().size();
    ASSERT_TRUE(playUntil([this] {
        if (isShown<TutorialView>()) {
            followTutorial();
        }
        return isRunning();
    }));
    EXPECT_EQ(game()->currentLayout().getUnsolvedTiles().size(), tiles - 2) << "the first pair";
    while (isRunning()) {
        solvePair();
    }
    ASSERT_TRUE(followUntil("gameWinPopupAfterLevel1"));
    ASSERT_TRUE(followUntil("gameStartLevel2"));
    ASSERT_TRUE(followUntil("freeTiles"));
    EXPECT_TRUE(goesOn());
    EXPECT_EQ(_log.count("ERROR") + _log.count("FATAL"), 0u) << _log.text();
}

// One that this test can't reach comes at no moment of the game. Tries a few: TUTORIALS=all tries all, and
// TUTORIALS=noMoves that one.
TEST_F(TutorialsInPlayTest, ComeAtTheirMomentsAndLetThePlayerGoOn) {
    bool wide = false;
    constexpr std::size_t USUAL_COUNT = 5;
    const std::string wanted = std::getenv("TUTORIALS") ? std::getenv("TUTORIALS") : "";
    std::vector<Moment> moments = packagedMoments();
    if (wanted.empty()) {
        shuffle(moments, _random);
        // Expects at least five packaged tutorials, as resize would fill a shorter list with empty
        // moments.
        moments.resize(USUAL_COUNT);
    } else if (wanted != "all") {
        std::erase_if(moments, [&wanted](const Moment& moment) { return moment.tutorial != wanted; });
    }
    for (const Moment& moment : moments) {
        SCOPED_TRACE(moment.tutorial);
        // The shapes alternate, beginning with the wide one, so both are seen in one run unless a
        // single tutorial is wanted.
        wide = !wide;
        wide ? openScreen(640, 360) : openScreen(360, 640);
        _log.clear();
        if (!bring(moment)) {
            ADD_FAILURE() << "no moment has shown it\n" << _log.text();
            savePicture("tutorial-" + moment.tutorial);
            // The failure is noted without leaving the test, so the remaining moments still get
            // their turn.
            continue;
        }
        wait(2s);
        savePicture("tutorial-" + moment.tutorial);
        EXPECT_TRUE(goesOn());
        EXPECT_EQ(_log.count("ERROR") + _log.count("FATAL"), 0u) << _log.text();
    }
}

TEST_F(TutorialsInPlayTest, PutTheWandIntoThePlayersHand) {
    openScreen(36, 64); // the smallest picture is drawn fastest
    const std::vector<Moment> moments = packagedMoments();
    // The result of find is used unchecked, so the package has to contain this tutorial.
    ASSERT_TRUE(bring(*std::ranges::find(moments, "unlockMagicWand", &Moment::tutorial))) << _log.text();
    wait(2s); // it takes no taps before
    followTutorial();
    EXPECT_TRUE(game()->tileSelectionMode());
}

// Such as the treasure hunt's, which nobody would see again.
TEST_F(TutorialsInPlayTest, LeaveOpenPopupsOnTheMapAlone) {
    // Level 0 stands for the map, and with 20 passed levels the tutorial about quests is due
    // there.
    start(20, 0);
    ASSERT_TRUE(playUntil([this] {
        if (!isShown<MapView>()) {
            approach("");
        }
        return isShown<MapView>();
    }));
    const auto popup = create<AnimationAndTextPopup>(AnimationAndTextPopup::Content{.title = "News"});
    PopupsLayer::getInstance()->add(popup, {.forced = true});
    // Long enough for the tutorial to come if the popup did not hold it back. That it does come
    // after deletePopup shows that the popup was the only reason.
    wait(5s);
    EXPECT_TRUE(PopupsLayer::getInstance()->holds(popup));
    EXPECT_FALSE(hasBegun("questsIntro"));
    PopupsLayer::getInstance()->deletePopup(*popup);
    EXPECT_TRUE(playUntil([this] {
        if (!hasBegun("questsIntro")) {
            approach("");
        }
        return hasBegun("questsIntro");
    }));
}

// SEED=17 tries it again, and TUTORIALS=50 with so many.
TEST_F(TutorialsInPlayTest, NeverTrapWhoDoesSomethingElse) {
    SCOPED_TRACE("seed " + std::to_string(_seed));
    const int count = std::getenv("TUTORIALS") ? std::atoi(std::getenv("TUTORIALS")) : 2;
    const std::vector<Moment> moments = packagedMoments();
    for (int i = 0; i < count; ++i) {
        const Moment& moment = moments[_random.index(moments.size())];
        SCOPED_TRACE(moment.tutorial);
        _log.clear();
        ASSERT_TRUE(bring(moment)) << _log.text();
        // Between 0 and 14 random deeds, so some rounds go on right after the tutorial has begun.
        for (std::size_t deeds = _random.index(15); deeds > 0; --deeds) {
            doAnything(*_game);
        }
        // Ends the whole test at the first trap, so that the picture and the log belong to that
        // moment.
        if (!goesOn()) {
            savePicture("trapped");
            FAIL() << _log.text();
        }
        // Only fatal messages count after random deeds, while the tests above count errors too.
        EXPECT_EQ(_log.count("FATAL"), 0u) << _log.text();
    }
}

} // namespace
