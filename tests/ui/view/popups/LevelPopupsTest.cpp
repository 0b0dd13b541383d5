/*
 * Shows the popups around a level on the popups layer, taps their buttons by name and checks what
 * they report and what they cost. Handlers and close callbacks write words into one string;
 * heard() returns it and empties it, so a check covers what has happened since the last call.
 * show() and tap() let time pass after they act, so that a test can go straight on to its check.
 * Lives, coins and power-ups belong to one model that keeps its changes throughout a test, so the
 * steps of a test depend on their order.
 */
#include "config/ApplicationStartupConfig.h"
#include "config/FirstLaunch.h"
#include "controller/game/GameStartPopupController.h"
#include "model/ApplicationModel.h"
#include "model/levels/LevelId.h"
#include "model/scores/PlayerHighScoreModel.h"
#include "service/ApplicationService.h"
#include "support/RecordedLog.h"
#include "ui/Player.h"
#include "ui/findOnStage.h"
#include "ui/loadAssets.h"
#include "view/ComponentsFactory.h"
#include "view/components/EffectsLayer.h"
#include "view/components/buttons/InventoryItemButton.h"
#include "view/components/factories/FontFactory.h"
#include "view/components/leaderboard/LeaderBoardComponent.h"
#include "view/components/text/UITextField.h"
#include "view/popups/AlertPopup.h"
#include "view/popups/PopupButtonsGroup.h"
#include "view/popups/PopupsLayer.h"
#include "view/popups/WideTitleComponent.h"
#include "view/popups/level/BoosterGameUnsolvablePopup.h"
#include "view/popups/level/GameFailPopup.h"
#include "view/popups/level/GameMainGoalCompletedPopup.h"
#include "view/popups/level/GameStartPopup.h"
#include "view/popups/level/GameWinPopup.h"
#include "view/tutorials/ITutorialsController.h"
#include "view/tutorials/TutorialInteractiveObjects.h"

#include <gtest/gtest.h>

namespace {

// Turns down each tutorial it is asked for and counts the requests. The popups thus run
// undisturbed, and a test can still tell whether they asked.
class NoTutorials : public ITutorialsController {
public:
    int moments = 0; // at which one might have come

    bool displayTutorial(const std::string&, const Callback<>&) override {
        ++moments;
        // Tells the popup that no tutorial is shown. The callback is left uncalled.
        return false;
    }
    bool hasActiveTutorial(const std::string&) const override { return false; }
    bool isActive() const override { return false; }
    void forceClose() override {}
    void setPassed(const std::string&) override {}
};

// The popups around one level, tapped like a player taps them.
class LevelPopupsTest : public testing::Test {
protected:
    LevelPopupsTest() {
        loadAssets(
            {&Assets::strings(), &Assets::fonts(), &Assets::common(), &Assets::mobileCommon(), &Assets::game()});
        // The font takes its texture from the common assets, so they have to be loaded first.
        single<FontFactory>().registerSpecialFont(
            *Assets::common().textures.guiAtlas.get(), FontFactory::BLUE_SMALL_FONT);
        _model.readPackagedData();
        EXPECT_TRUE(runUntil([this] { return _model.ready(); }));
        Stage& stage = single<Screen>().stage();
        _layer->setSize(stage.width(), stage.height());
        stage.addChild(_layer);
        stage.addChild(EffectsLayer::getInstance());
    }
    ~LevelPopupsTest() override {
        // The layer is a shared instance and outlives the test. Without the reset its popups could
        // stay for the next test, with references to a model that is gone.
        _layer->reset();
        single<EventLoop>().disposeRunning();
    }

    LevelModel& level(int number) {
        // Numbers start at 1 and the global index at 0, so level(36) has the index 35. The id is
        // dereferenced without a check, so the level must exist.
        return _model.levels.getLevel(*LevelId::getLevelIdByLevelGlobalIndex(number - 1));
    }

    void show(std::shared_ptr<AbstractPopup> popup) {
        // A popup shown this way writes "closed" when it goes. Tests that compare the whole string
        // have to read or drop that word.
        _layer->add(std::move(popup), {.onClosed = note("closed")});
        _player.wait(3s);
    }

    void tap(const std::string& name) {
        const DisplayObject* const object = single<TutorialInteractiveObjects>().getObject(name);
        // A failed ASSERT leaves tap() but not the test that called it, which goes on with its
        // next line.
        ASSERT_TRUE(object) << name;
        _player.tap(*object);
        _player.wait(600ms); // a second tap that comes sooner doesn't count
    }

    Callback<> note(const std::string& text) {
        return {_listener.lifetime(), [this, text] { _heard += text + " "; }};
    }
    PopupHandler noteHandler(const std::string& text) {
        return {_listener.lifetime(), [this, text] { _heard += text + " "; }};
    }
    std::string heard() { return std::exchange(_heard, {}); }

    RecordedLog _log;
    Player _player;
    // Lends its lifetime to the callbacks of the tests, since the fixture is no Disposable itself.
    Disposable _listener;
    ApplicationService _services{{}, {.deviceSeed = 0.5}};
    ApplicationModel _model{_services};
    ComponentsFactory _factory{_model};
    NoTutorials _tutorials;
    std::shared_ptr<PopupsLayer> _layer = PopupsLayer::getInstance();
    const AbstractLevelPopup::Surroundings _aroundLevel{
        _model.config, _model.levels, _model.inventory, _tutorials, _factory};
    const AbstractGameContinuePopup::Surroundings _aroundGame{_model.inventory, _tutorials, _factory, {}};
    std::string _heard;
};

TEST_F(LevelPopupsTest, BeginsAGameOnlyWithALife) {
    const auto popup = create<GameStartPopup>(_aroundLevel, level(1));
    popup->setPlayHandler({_listener.lifetime(), [this] { _heard += "play "; }});
    show(popup);
    tap("gameStartPopup_playButton");
    EXPECT_EQ(heard(), "play ");
    // Uses up the lives until consume() says no. The popup is still open, so the second tap meets
    // the same button with no life left.
    while (_model.inventory.energy().consume()) {
    }
    tap("gameStartPopup_playButton");
    EXPECT_EQ(heard(), "");
}

TEST_F(LevelPopupsTest, BeginsWithAPowerUpThatWasBoughtAMomentAgo) {
    const auto popup = create<GameStartPopup>(_aroundLevel, level(1));
    std::size_t picked = 0;
    popup->setPlayHandler({_listener.lifetime(), [&](AbstractPopup&, const auto& items) { picked = items.size(); }});
    show(popup);
    InventoryItemButton& button = *findOnStage<InventoryItemButton>().front();
    // The purchase is played by hand: the item is granted, the model has to show it, and then the
    // button's delegate reports that the payment is over. The player doesn't tap the item, yet it
    // has to be among those he starts with.
    button.inventoryItem().grantFree(1, "test");
    EXPECT_TRUE(runUntil([&] { return button.inventoryItem().amount() > 0; }));
    button.paymentProcessFinishDelegate.call(button);
    tap("gameStartPopup_playButton");
    EXPECT_EQ(picked, 1u);
}

TEST_F(LevelPopupsTest, TellsOnlyWhoWantsToKnowThatTheStartPopupWasClosed) {
    GameStartPopupController controller(_aroundLevel, {.closed = note("map")});
    controller.setLevel(level(1));
    controller.showGameStartPopup();
    controller.closeGameStartPopup();
    EXPECT_EQ(heard(), "map ");
    // A callback given with the popup takes the place of the general one, so "map" must not be
    // heard beside "own".
    controller.showGameStartPopup(note("own"));
    controller.closeGameStartPopup();
    // Nothing is open any more, so the second close has to stay silent.
    controller.closeGameStartPopup();
    EXPECT_EQ(heard(), "own ");
    controller.disableOpening();
    // A popup that is asked for while opening is disabled is dropped, not put off. Enabling it
    // again brings nothing that could be closed.
    controller.showGameStartPopup(note("never"));
    controller.enableOpening();
    controller.closeGameStartPopup();
    EXPECT_EQ(heard(), "");

    controller.showGameStartPopup();
    _player.wait(1s);
    controller.showGameStartPopup(); // the map has led to the level once more
    controller.closeGameStartPopup();
    _player.wait(1s);
    // The popup was asked for twice and closed once. The second request must not have left another
    // one in the layer.
    EXPECT_TRUE(_layer->isEmpty());
}

// A new player has coins for one.
TEST_F(LevelPopupsTest, SellsTimeOnlyForCoinsThatArePaid) {
    auto& extender = *_model.inventory.getInventoryItem(InventoryItemType::TIME_EXTENDER);
    std::shared_ptr<GameFailPopup> popup;
    const auto offerTime = [&] {
        if (popup) {
            // Takes the popup of the last offer away. The "closed" that it may write is thrown out
            // by heard() below, before the new offer begins.
            _layer->deletePopup(*popup);
            _player.wait(1s);
        }
        heard();
        popup = create<GameFailPopup>(_aroundGame, LevelConstraintType::TIME, _model.config.inventoryItems);
        popup->setContinueHandler({_listener.lifetime(), [this] { _heard += "continue "; }});
        show(popup);
        tap("gameFailPopup_continueButton");
    };
    offerTime();
    EXPECT_TRUE(_player.waitUntil([this] { return _heard == "continue "; }));
    EXPECT_EQ(extender.amount(), 1u);
    // He starts with 100 coins and the time costs 90, as the next test shows by going from 200 to
    // 110. So 10 are left.
    EXPECT_EQ(_model.currency.amount(), 10u);
    EXPECT_EQ(_tutorials.moments, 0) << "an arrow would lead him to spend them";

    // Nothing has consumed the extender he bought, so this offer goes on at once and takes no
    // coins.
    offerTime(); // now he has one
    EXPECT_EQ(heard(), "continue ");
    EXPECT_EQ(_tutorials.moments, 1);
    EXPECT_EQ(_model.currency.amount(), 10u);

    extender.consume();
    // Now he has no extender and 10 coins, too few for 90. The tap must not continue the game; it
    // leads to the shop, which lies on top of the offer.
    offerTime();
    EXPECT_EQ(heard(), "");
    EXPECT_EQ(extender.amount(), 0u);
    _layer->deleteActivePopup(); // the shop, in which he bought nothing
    _player.wait(3s);
    // With the shop closed the offer must take touches again, or the player would be stuck.
    EXPECT_TRUE(popup->touchable());

    tap("gameFailPopup_continueButton");
    // 10 and 90 make 100, which is enough. The tap before still stands: once the shop has gone,
    // the game continues without another one.
    _model.currency.update(90, false); // this time he buys coins
    EXPECT_TRUE(runUntil([this] { return _model.currency.amount() == 100; }));
    _layer->deleteActivePopup();
    EXPECT_TRUE(_player.waitUntil([this] { return _heard == "continue "; }));
    EXPECT_FALSE(popup->stage()) << "it would come for a moment and go";
}

TEST_F(LevelPopupsTest, SellsOnceToWhoTapsBeforeThePopupHasCome) {
    _model.currency.update(100, false);
    EXPECT_TRUE(runUntil([this] { return _model.currency.amount() == 200; }));
    const auto popup = create<GameFailPopup>(_aroundGame, LevelConstraintType::TIME, _model.config.inventoryItems);
    popup->setContinueHandler({_listener.lifetime(), [this] { _heard += "continue "; }});
    // Added directly, because show() would wait until the popup has come.
    _layer->add(popup);
    _player.wait(300ms);
    DisplayObject& button = *single<TutorialInteractiveObjects>().getObject("gameFailPopup_continueButton");
    _player.tap(button);
    // Fires the signal without a touch, so nothing that holds touches back can stop it. The 200
    // coins would pay for two purchases; the 110 left show that one was made.
    button.triggeredSignal().call(); // through the hole of a tutorial
    _player.wait(3s);
    EXPECT_EQ(heard(), "continue ");
    EXPECT_EQ(_model.currency.amount(), 110u);
    EXPECT_EQ(_tutorials.moments, 0);
}

TEST_F(LevelPopupsTest, LeavesRoomForTheBoardWhileItOffersToGoOn) {
    double covered = 0;
    auto surroundings = _aroundGame;
    // The popup reports the height it covers, measured from the bottom of the stage. Its title has
    // to begin where that part begins, within 2 units.
    surroundings.coverBoard = {_listener.lifetime(), [&covered](double height) { covered = height; }};
    const auto offer = create<GameFailPopup>(surroundings, LevelConstraintType::MOVES, _model.config.inventoryItems);
    show(offer);
    const Stage& stage = single<Screen>().stage();
    EXPECT_NEAR(findOnStage<WideTitleComponent>().back()->boundsIn(stage).y, stage.height() - covered, 2);

    const auto shop = create<AlertPopup>(AlertPopup::FACEBOOK_CONNECTED);
    // The forced popup comes in front of the offer, and for that time the board counts as
    // uncovered. The offer has to report its height again when the other has gone, and 0 when it
    // goes itself.
    _layer->add(shop, {.forced = true});
    _player.wait(1s);
    EXPECT_EQ(covered, 0);
    _layer->deletePopup(*shop);
    _player.wait(1s);
    EXPECT_GT(covered, 0);
    _layer->deletePopup(*offer);
    _player.wait(1s);
    EXPECT_EQ(covered, 0);
}

TEST_F(LevelPopupsTest, ShowsTheMapOnceAfterOneOfTheFirstLevels) {
    const GameWinScoringModel scoring{.currentScore = 500};
    const auto win = [&](int levelNumber) {
        const auto popup = create<GameWinPopup>(_aroundLevel, level(levelNumber), scoring, _model.checkpoints);
        popup->setPlayNextHandler(noteHandler("next"));
        popup->setCloseHandler(noteHandler("map"));
        show(popup);
        tap("gameWinPopup_playNextButton");
        // Read before the popup is deleted, or "closed" could get into the result. The heard()
        // further down drops that word.
        const std::string result = heard();
        _layer->deletePopup(*popup);
        _player.wait(1s);
        heard();
        return result;
    };
    // The order matters. The first win of the forced level leads to the map and uses that up, so
    // the same win afterwards goes on to the next level. The level behind it goes on from the
    // start.
    const int forced = _model.config.forceGoToMapAfterLevel;
    EXPECT_EQ(win(forced + 1), "next ");
    EXPECT_EQ(win(forced), "map ");
    EXPECT_EQ(win(forced), "next ");
}

// One popup after the other, while the window changes its shape.
TEST_F(LevelPopupsTest, StaysWholeAndLeavesTheLeaderboardOutWhereItHasNoRoom) {
    // Gives the levels up to 40 a score, so that level 36 lies among those already played.
    for (int number = 1; number <= 40; ++number) {
        level(number).playerHighScore().setHighScore(500, 1);
    }
    const GameWinScoringModel won{.currentScore = 500};
    const std::shared_ptr<AbstractPopup> popups[] = {
        create<GameStartPopup>(_aroundLevel, level(36)),
        create<GameWinPopup>(_aroundLevel, level(36), won, _model.checkpoints),
    };
    // The longer side decides, whichever it is: 2048 to 1536 (1.33) has room for the leaderboard,
    // 1920 to 1536 (1.25) hasn't. The last two rows go from no room back to room, so it has to
    // return as well as leave.
    const struct {
        double width;
        double height;
        bool hasLeaderboard;
    } shapes[] = {
        {1536, 3413, true},
        {1536, 2048, true},
        {1536, 1920, false},
        {1536, 1584, false},
        {1536, 1536, false},
        {1613, 1536, false},
        {1920, 1536, false},
        {2048, 1536, true},
        {2731, 1536, true},
        {1536, 1584, false},
        {1536, 2731, true},
    };
    for (const auto& popup : popups) {
        show(popup);
        for (const auto& [width, height, hasLeaderboard] : shapes) {
            SCOPED_TRACE(std::to_string(width) + " x " + std::to_string(height));
            // The popup stays open while its layer changes, and no time passes before the checks.
            // The layout has to follow at once.
            _layer->setSize(width, height);
            EXPECT_EQ(!findOnStage<LeaderBoardComponent>().empty(), hasLeaderboard);
            // The title's parent stands for the body of the popup, which must not reach beyond the
            // layer on any side.
            const Rectangle box = findOnStage<WideTitleComponent>().back()->parent()->boundsIn(*_layer);
            EXPECT_GE(box.x, 0);
            EXPECT_GE(box.y, 0);
            EXPECT_LE(box.x + box.width, width);
            EXPECT_LE(box.y + box.height, height);
        }
        _layer->deletePopup(*popup);
        // Lets this popup leave before the next one is measured, since the search covers the whole
        // stage.
        _player.wait(1s);
    }
}

TEST_F(LevelPopupsTest, WritesTheLabelsOfARowInOneSize) {
    const auto row = create<PopupButtonsGroup>();
    const auto narrow = row->addButton(ButtonStyle::RED_SMALL_BUTTON, "Much longer than that");
    const auto wide = row->addButton(ButtonStyle::GREEN_BIG_BUTTON, "Go");
    // The long text has to shrink for its small button. "Go" must take over that size, although
    // its own text is short.
    EXPECT_LT(narrow->label()->fontSize(), UITextFonts::BIG_FONT.size);
    EXPECT_EQ(wide->label()->fontSize(), narrow->label()->fontSize());
}

// The bonus phase begins when it has gone.
TEST_F(LevelPopupsTest, TakesTheGoalBannerAwayByItself) {
    // Nobody taps here. show() waits three seconds, and within them the banner has to close and
    // report it.
    show(create<GameMainGoalCompletedPopup>());
    EXPECT_EQ(heard(), "closed ");
}

} // namespace
