/*
 * Visits the map as a player does between games, and checks its buttons, lights, gates, pictures
 * and popups. The fixture waits for the model and then builds one MapController, which serves
 * several visits: visit() prepares the view and puts it on the stage, and leave() takes it off and
 * releases it. pass() writes scores straight into the model, as a game or another device would,
 * and an open map is told of them by update(). Popups become visible only in tests that call
 * showPopups(), as their layer is otherwise not on the stage.
 */
#include "controller/map/MapController.h"

#include "config/ApplicationStartupConfig.h"
#include "config/FirstLaunch.h"
#include "controller/game/GameStartPopupController.h"
#include "controller/map/MapGreetingController.h"
#include "controller/treasureHunt/TreasureHuntController.h"
#include "controller/tutorials/TutorialsController.h"
#include "model/ApplicationModel.h"
#include "model/levels/LevelId.h"
#include "runtime/Random.h"
#include "service/ApplicationService.h"
#include "support/RecordedLog.h"
#include "ui/Player.h"
#include "ui/findOnStage.h"
#include "ui/loadAssets.h"
#include "util/Clock.h"
#include "view/ComponentsFactory.h"
#include "view/components/buttons/StyleButton.h"
#include "view/components/text/UITextField.h"
#include "view/map/AreaView.h"
#include "view/map/MapGate.h"
#include "view/map/MapLevelButton.h"
#include "view/map/MapView.h"
#include "view/map/hud/MapHud.h"
#include "view/map/hud/MapHudTopPanel.h"
#include "view/popups/PopupsLayer.h"
#include "view/popups/areas/AreaLockPopup.h"
#include "view/popups/dailyReward/DailyRewardPopupChest.h"
#include "view/popups/friends/FacebookConnectRewardPopup.h"
#include "view/support/UIPositionsHelper.h"
#include "view/tutorials/TutorialsTriggers.h"

#include <functional>
#include <gtest/gtest.h>

namespace {

// The map of a player who comes back to it after each game.
class MapControllerTest : public testing::Test, public Disposable {
protected:
    MapControllerTest() {
        loadAssets({&Assets::strings(), &Assets::fonts(), &Assets::common(), &Assets::mobileCommon()});
        _model.readPackagedData();
        // The tutorials and the controller are built from the model's levels and configuration, so
        // they wait in optionals until the data is there.
        EXPECT_TRUE(runUntil([this] { return _model.ready(); })) << _log.text();
        _tutorials.emplace(_model.checkpoints, _model.levels, _model.config.inventoryItemsLocks, *_tutorialsLayer);
        _controller.emplace(_model, _factory, *_tutorials, Callback<>(lifetime(), [this] { ++_timesReady; }),
            Callback<LevelModel&>(lifetime(), [this](LevelModel& level) { _selected = &level; }));
    }

    // The popups layer is a singleton. It is emptied and taken off the stage so that the next test
    // finds neither popups nor a layer that already shows.
    ~MapControllerTest() override {
        PopupsLayer::getInstance()->reset();
        PopupsLayer::getInstance()->removeFromParent(false);
    }

    // Passes the levels with the global indices 0 to levels - 1, so after pass(5) the newest one
    // has index 5. A later call with a larger number goes over the earlier levels again and adds
    // the rest.
    void pass(int levels) {
        for (int i = 0; i < levels; ++i) {
            _model.scores.getPlayerHighScore(*LevelId::getLevelIdByLevelGlobalIndex(i)).setHighScore(100, 2);
        }
    }
    void visit() {
        _controller->prepare();
        // prepare() need not have the view ready when it returns. The functions below use the view
        // without a check, so they may be called only between visit() and leave().
        ASSERT_TRUE(runUntil([this] { return _controller->view() != nullptr; }));
        single<Screen>().stage().addChild(_controller->view());
        fit();
        _controller->view()->focusOnLevel(_model.levels.maxPlayerLevel());
        _controller->view()->hud().show(true);
        _player.wait(1s);
    }
    void leave() {
        _controller->view()->removeFromParent();
        _controller->release();
    }
    // The view does not take its size from the stage by itself, so this is also needed after a
    // resize.
    void fit() {
        const Stage& stage = single<Screen>().stage();
        _controller->view()->setSize(stage.width(), stage.height());
    }
    static void showPopups() {
        Stage& stage = single<Screen>().stage();
        PopupsLayer::getInstance()->setSize(stage.width(), stage.height());
        stage.addChild(PopupsLayer::getInstance());
    }
    // Looked up at each call, so it belongs to the view of the current visit. Do not keep the
    // reference beyond leave().
    MapLevelButton& button(const LevelModel& level) {
        return _controller->view()->getAreaView(level.id().areaIndex())->getMapLevelButton(level.id().levelIndex());
    }

    // Relies on the coins being the first text that is found in the top panel.
    std::string shownCoins() {
        std::vector<UITextField*> texts;
        findIn(_controller->view()->hud().topPanel(), texts);
        return texts.front()->text();
    }

    // Beside its own look: two for the light, one for the arrow.
    std::size_t lightsOn(const LevelModel& level) { return button(level).children().size() - 1; }

    RecordedLog _log;
    Player _player;
    ApplicationService _services{ApplicationStartupConfig(), FirstLaunch()};
    ApplicationModel _model{_services};
    ComponentsFactory _factory{_model};
    std::shared_ptr<UIElement> _tutorialsLayer = create<UIElement>();
    // Declared before _controller, which refers to it and so has to be destroyed first.
    std::optional<TutorialsController> _tutorials;
    std::optional<MapController> _controller;
    int _timesReady = 0;
    const LevelModel* _selected = nullptr;
};

TEST_F(MapControllerTest, LeadsToTheNewestLevel) {
    pass(5);
    visit();
    const LevelModel& newest = _model.levels.maxPlayerLevel();
    EXPECT_FALSE(button(*_model.levels.getNextLevel(newest)).active());
    _player.tap(button(newest));
    EXPECT_EQ(_selected, &newest);
    leave();
    // There is no view between two visits, and the call has to bear that.
    _controller->playNewestLevel(); // a popup was late

    pass(6); // the game was won
    visit();
    // One call for each visit, and none for the late popup.
    EXPECT_EQ(_timesReady, 2);
    EXPECT_TRUE(button(_model.levels.maxPlayerLevel()).active());
    pass(12); // scores have come from another device
    _controller->update();
    EXPECT_EQ(_model.levels.maxPlayerLevel().id().areaIndex(), 1);
    EXPECT_TRUE(button(_model.levels.maxPlayerLevel()).active());

    // No update() follows here, unlike above: the button has to be active without it.
    pass(24);
    ASSERT_TRUE(runUntil([this] { return _model.treasureHunt.ready(); }));
    _model.treasureHunt.checkHunting();
    ASSERT_EQ(_model.treasureHunt.status(), TreasureHuntStatus::HUNTING_IN_PROGRESS);
    EXPECT_TRUE(button(_model.levels.maxPlayerLevel()).active()) << "also when chests have come meanwhile";
}

TEST_F(MapControllerTest, LightsOnlyWhatComesNext) {
    // Fixes the limit for the arrow, so that the first level may have one and the level before the
    // gate, beyond 20, gets only the light.
    _model.config.view.maxLevelOfMapArrow = 20;
    visit();
    EXPECT_EQ(lightsOn(_model.levels.firstLevel()), 2u) << "the first tutorial has an arrow of its own";
    leave();
    // While this tutorial is still to come the map leaves its own arrow out, which is the
    // difference between 2 and 3.
    _tutorials->setPassed(TutorialsTriggers::MAP_SHOWN);
    visit();
    EXPECT_EQ(lightsOn(_model.levels.firstLevel()), 3u);
    leave();

    pass(26);
    visit();
    const LevelModel& beforeTheGate = _model.levels.maxPlayerLevel();
    EXPECT_EQ(lightsOn(beforeTheGate), 2u);
    pass(27); // scores have come from another device
    _controller->update();
    _player.wait(1s);
    // The level has been passed while the map was open, so its light has to go out without a new
    // visit.
    EXPECT_EQ(lightsOn(beforeTheGate), 0u);
}

TEST_F(MapControllerTest, OffersNoLevelBehindALockedGate) {
    // All levels before the gate are passed, so the newest one is the first behind it. Being the
    // newest is not enough to make its button active.
    pass(27);
    visit();
    EXPECT_FALSE(_controller->isMaxLevelOpen());
    EXPECT_FALSE(button(_model.levels.maxPlayerLevel()).active());
    _player.skip(1801s); // it opens by itself
    _model.levels.getArea(2)->lock()->unlock();
    EXPECT_TRUE(_controller->isMaxLevelOpen());
    EXPECT_TRUE(button(_model.levels.maxPlayerLevel()).active());
}

TEST_F(MapControllerTest, LeavesNothingClosedThatWasOpenedOnAnotherDevice) {
    pass(27);
    visit();
    showPopups();
    PopupsLayer::getInstance()->deleteActivePopup(); // the news of the area
    ASSERT_TRUE(_player.waitUntil([] { return !findOnStage<AreaLockPopup>().empty(); }));
    // Passes levels beyond the gate while the popup for its lock is open, so the popup has lost
    // its purpose and has to close by itself.
    pass(45);
    _controller->update();
    EXPECT_TRUE(_player.waitUntil([] { return findOnStage<AreaLockPopup>().empty(); }));
    for (int area = 0; area < 3; ++area) {
        std::vector<MapGate*> gates;
        findIn(*_controller->view()->getAreaView(area), gates);
        // An area without a gate is fine, but a gate that exists has to be passed.
        EXPECT_TRUE(gates.empty() || gates[0]->state() == MapGate::PASSED) << area;
    }
}

TEST_F(MapControllerTest, HoldsLargePicturesOnlyWhereThePlayerLooks) {
    std::string areas;
    // The expected strings have one character for each area, '#' for a large picture and '.' for a
    // small one. This is the part for all areas but three.
    const std::string small(MapAssetsBundle::AREAS_COUNT - 3, '.');
    // Looks again until the pattern fits, as pictures come and go with a delay. At each look the
    // width of the area must be the same, whatever picture it holds, or the map would change its
    // layout while loading. The last pattern stays in areas for the failure message.
    const auto shows = [&areas](const std::string& expected) {
        return runUntil([&] {
            areas.clear();
            for (const auto& area : Assets::map().textures.areas) {
                EXPECT_EQ(area->width(), AreaView::WIDTH);
                areas += area->pixels().width > 1000 ? '#' : '.';
            }
            return areas == expected;
        });
    };
    visit();
    EXPECT_TRUE(shows("###" + small)) << areas;
    _controller->view()->focusOnComingSoon();
    EXPECT_TRUE(shows(small + ".##")) << areas;
    _controller->view()->focusOnLevel(_model.levels.firstLevel());
    // Leaves right after the jump to the first level, when its large pictures may still be on
    // their way. None of them may stay.
    leave();
    EXPECT_TRUE(shows(small + "...")) << areas;
}

TEST_F(MapControllerTest, OpensTheGateForCoins) {
    const auto popups = PopupsLayer::getInstance();
    // Collected anew at each call, because the pointers are good only as long as their popup is.
    const auto buttons = [&] {
        std::vector<StyleButton*> found;
        findIn(*popups, found);
        return found;
    };
    pass(27);
    visit();
    showPopups();
    _controller->playNewestLevel(); // leads to the same popup that the gate opens by itself
    for (int tap = 0; tap < 3; ++tap) { // the new area, what opens its gate, and that it can be opened
        ASSERT_TRUE(_player.waitUntil([&] { return !buttons().empty(); })) << tap;
        _player.wait(2s);
        // Checked before each of the three taps, so the gate opens only with the last one and not
        // when it is paid for.
        EXPECT_FALSE(_controller->isMaxLevelOpen());
        _player.tap(tap == 1 ? *buttons().front() : *buttons().back()); // behind it are those that ask friends
        _player.wait(2s);
    }
    EXPECT_TRUE(_controller->isMaxLevelOpen());
    // The player begins with 100 coins, as the treasure hunt test below shows, so the gate has
    // cost 60.
    EXPECT_EQ(_model.currency.amount(), 40u);
    EXPECT_TRUE(button(_model.levels.maxPlayerLevel()).active());
    _player.wait(2s);
    EXPECT_TRUE(buttons().empty()) << "each popup comes once";
    const Stage& stage = single<Screen>().stage();
    // The map has moved to the opened level: its button stands between a quarter and three
    // quarters of the height.
    EXPECT_NEAR(button(_model.levels.maxPlayerLevel()).boundsIn(stage).y, stage.height() / 2, stage.height() / 4);
}

TEST_F(MapControllerTest, TellsOfATreasureHuntWhereItsChestsLie) {
    TreasureHuntController controller(_model.treasureHunt, {});
    pass(24);
    ASSERT_TRUE(runUntil([this] { return _model.treasureHunt.ready(); }));
    _model.treasureHunt.checkHunting(); // it begins in the menu
    // The hunt has begun, but its popup has to wait until onEnterMapView() is called.
    EXPECT_TRUE(PopupsLayer::getInstance()->isEmpty());
    visit();
    PopupsLayer::getInstance()->reset(); // one told of the new area
    showPopups();
    controller.onEnterMapView(_controller->view()->hud().topPanel());
    _player.wait(3s);
    std::string levels;
    for (const UITextField* text : findOnStage<UITextField>()) {
        // Keeps only the labels of levels, in the order in which they are found on the stage and
        // not by number.
        levels += text->text().starts_with("Level ") ? text->text() + " " : "";
    }
    EXPECT_EQ(levels, "Level 32 Level 27 Level 37 ") << "at level 31 stands a cage";

    PopupsLayer::getInstance()->reset();
    // Passes all three levels with a chest in one go, so their popups queue up.
    pass(37);
    _model.treasureHunt.checkHunting();
    _player.wait(3s);
    std::string coins;
    while (!PopupsLayer::getInstance()->isEmpty()) {
        // The coins are read while the popup is still open, and the wait after closing it lets the
        // next one come. The loop ends when none follows, so a popup too many would show as
        // another number.
        coins += shownCoins() + " ";
        PopupsLayer::getInstance()->deleteActivePopup();
        _player.wait(3s);
    }
    EXPECT_EQ(coins, "100 100 105 115 115 ") << "three treasures, the hunt's end, and a new area";
}

TEST_F(MapControllerTest, CountsNoCoinsBehindAPopupThatDoes) {
    showPopups();
    // The popup is there before the map is, so the panel has to notice it when it appears. The
    // coins show again once the popup is gone.
    PopupsLayer::getInstance()->add(create<FacebookConnectRewardPopup>(0, _model.currency, _factory));
    _player.wait(1s);
    visit();
    const auto coins = UIPositionsHelper::getObject(UIPositionObjects::MAP_HUD_COINS);
    EXPECT_EQ(coins->alpha(), 0);
    PopupsLayer::getInstance()->deleteActivePopup();
    _player.wait(1s);
    EXPECT_EQ(coins->alpha(), 1);
}

// Lives are a prize, too, though they have no icon elsewhere.
TEST_F(MapControllerTest, ShowsADailyPrizeOnlyWhenItsChestHasBeenOpened) {
    // Replaces the common generator, so that the draws for the prizes are the same in each run.
    setSingle<IRandom>(std::make_unique<SeededRandom>(1));
    const AbstractLevelPopup::Surroundings aroundLevel{
        _model.config, _model.levels, _model.inventory, *_tutorials, _factory};
    GameStartPopupController gameStart(aroundLevel, {});
    MapGreetingController greeting(_model, *_tutorials, gameStart);
    pass(14);
    gameStart.setLevel(_model.levels.maxPlayerLevel());
    visit();
    PopupsLayer::getInstance()->reset(); // one told of the new area
    showPopups();
    // Each piece begins with the value of "type" and goes on with a weight, so that it fits into
    // the JSON text below. The second weight is a thousand times the first.
    const char* const prizes[] = {R"("cash", "freeWeight": 1000000)",
        R"("inventoryItem", "key": "energy", "freeWeight": 1000000000)"}; // each far likelier than those before
    for (const std::string prize : prizes) {
        _model.dailyRewards.init(parseJson(R"({"wheelData": [{"amount": 7, "type": )" + prize + "}]}"));
        _model.dailyRewards.setNextWheelAvailableAt(Clock::time() - 1);
        _model.dailyRewards.setNextWheelAvailableAt(Clock::time() + 1e8); // the server has given it
        const std::string coinsBefore = shownCoins();
        gameStart.showGameStartPopup(); // by Play it would drop what waits behind it
        greeting.greet(_controller->view()->hud());
        _player.wait(3s);
        ASSERT_EQ(findOnStage<DailyRewardPopupChest>().size(), 3u) << prize;
        // The prize is already in the model, but the count must not give it away before a chest is
        // opened.
        EXPECT_EQ(shownCoins(), coinsBefore);
        _player.tap(*findOnStage<DailyRewardPopupChest>().front());
        _player.wait(2s);
        _player.tap(*findOnStage<StyleButton>().back());
        _player.wait(6s);
        gameStart.closeGameStartPopup();
        _player.wait(1s);
        EXPECT_TRUE(PopupsLayer::getInstance()->isEmpty());
        // Holds in both rounds: the first adds 7 to the 100 coins, and the second brings lives,
        // which leave the 107 as they are.
        EXPECT_EQ(shownCoins(), "107");
        _player.skip(3min); // no server is asked again before
    }
}

// Whatever the player does: a moment later the map answers.
TEST_F(MapControllerTest, IsNeverStuck) {
    SeededRandom random(1);
    visit();
    int passed = 0;
    // Slides that have been started and have not reported yet. It is signed because a slide
    // without animation may report within the call, before the increment, and make it -1 for a
    // moment.
    int shown = 0;
    // Any of the first 40 levels, passed or not, so the map is also sent to places the player has
    // not reached.
    const auto anyLevel = [&]() -> const LevelModel& {
        return _model.levels.getLevel(*LevelId::getLevelIdByLevelGlobalIndex(static_cast<int>(random.index(40))));
    };
    const std::function<void()> deeds[] = {
        [&] {
            single<Screen>().resize(random.index(2) ? 360 : 640, random.index(2) ? 360 : 640);
            _player.wait(20ms);
            // The new size of the stage has to be there before the view takes it over.
            fit();
        },
        [&] {
            single<Screen>().tap({random.next() * 1500, random.next() * 1500});
        },
        [&] {
            // Begin, move and end are separate deeds, so touches also come in odd orders, such as
            // a move without a beginning.
            single<Screen>().touch(TouchPhase::BEGAN, {700, random.next() * 1500});
        },
        [&] {
            single<Screen>().touch(TouchPhase::MOVED, {700, random.next() * 1500});
        },
        [&] {
            single<Screen>().touch(TouchPhase::ENDED, {700, random.next() * 1500});
        },
        [&] { _controller->view()->focusOnLevel(anyLevel(), {.animate = true, .fromAbove = random.index(2) == 0}); },
        [&] {
            _controller->view()->hud().hide(random.index(2) == 0, {lifetime(), [&] { --shown; }}), ++shown;
        },
        [&] {
            _controller->view()->hud().show(
                random.index(2) == 0, random.index(2) == 0, {lifetime(), [&] { --shown; }});
            ++shown;
        },
        [&] { pass(passed = std::min(passed + 5, 60)); },
        [&] { _controller->update(); },
        [&] { _controller->view()->hud().hide(false), leave(), visit(); },
    };
    for (int i = 0; i < 150; ++i) {
        deeds[random.index(std::size(deeds))]();
        _player.wait(Timers::Delay(random.index(400)));
    }
    // A touch may still be held from the deeds above, and it would disturb the final tap.
    single<Screen>().touch(TouchPhase::ENDED, {0, 0});
    // Passes no callback, so it does not count in shown, and brings the panel back if the last
    // deed hid it.
    _controller->view()->hud().show(true);
    _player.wait(3s);
    EXPECT_EQ(shown, 0) << "each slide has told its end";
    // Random taps may have chosen a level already, so only the tap below may set it.
    _selected = nullptr;
    const LevelModel& level = _model.levels.firstLevel();
    pass(1);
    _controller->update();
    _controller->view()->focusOnLevel(level);
    _player.tap(button(level));
    EXPECT_EQ(_selected, &level);
}

} // namespace
