/*
 * Plays the booster bar under a running game and checks which boosters can be tapped, when one is
 * spent and how the wand is taken in hand. The constructor loads the assets and fills the
 * inventory, and play then has to open a board before the bar exists. The bar works on the game,
 * the inventory and the item queue together, so the tests look at its buttons as well as at the
 * amounts and the game's selection mode. Buttons are found through the registry that tutorials
 * use.
 */
#include "view/game/boosters/GameHudBoostersPanel.h"

#include "config/ApplicationStartupConfig.h"
#include "config/FirstLaunch.h"
#include "controller/game/items/InventoryItemConsumptionController.h"
#include "model/ApplicationModel.h"
#include "model/levels/LevelId.h"
#include "model/scores/GameScoreRewardModel.h"
#include "runtime/Random.h"
#include "service/ApplicationService.h"
#include "ui/GameOnScreen.h"
#include "view/ComponentsFactory.h"
#include "view/components/buttons/InventoryItemButton.h"
#include "view/game/GameViewModels.h"
#include "view/tutorials/TutorialInteractiveObjects.h"

namespace {

using Item = InventoryItemType;

// The bar under a board without limit, on which the player has two of each booster.
class GameHudBoostersPanelTest : public GameOnScreen {
protected:
    GameHudBoostersPanelTest() {
        loadAssets({&Assets::strings(), &Assets::fonts(), &Assets::common(), &Assets::mobileCommon()});
        _model.readPackagedData();
        EXPECT_TRUE(runUntil([this] { return _model.ready(); }));
        for (const Item booster : BOOSTERS) {
            // A grant isn't in the inventory at once, so the loop has to run until the last
            // booster of the list has its two.
            _model.inventory.getInventoryItem(booster)->grantFree(2, "test");
        }
        EXPECT_TRUE(runUntil([this] { return amount(BOOSTERS[3]) == 2; }));
    }
    ~GameHudBoostersPanelTest() override {
        // Needs a panel, so each test has to call play first. The stage holds the panel too and
        // must let go of it while the game and the models it refers to still exist.
        _panel->removeFromParent();
        _items.reset();
        single<EventLoop>().disposeRunning();
    }

    // The order matters: open creates the game, the item controller and the rewards are built on
    // it, and the panel gets references to all of them.
    void play(const std::vector<TestTile>& tiles) {
        open(tiles);
        _items = std::make_unique<InventoryItemConsumptionController>(_game->field, _game->config.inventoryItems);
        _rewards = std::make_unique<GameScoreRewardModel>(
            _game->config.scoring, _game->score, _game->state, single<IRandom>());
        const LevelModel& level = _model.levels.firstLevel();
        _panel = create<GameHudBoostersPanel>(
            GameViewModels{
                .game = _game->model,
                .rewards = *_rewards,
                .inventory = _model.inventory,
                .itemQueue = *_items,
                .level = level.definition(),
                .maxPlayerLevel = level.id(),
                .config = _game->config, // which locks nothing
            },
            _factory);
        single<Screen>().stage().addChild(_panel);
        // The panel is on the stage by now, so both the change of state and the signal that the
        // board has been laid out find it ready.
        _game->state.setGameState(GameStateType::RUNNING);
        _game->model.layoutPresentedDelegate.call();
    }

    InventoryItemButton& button(Item booster) {
        // The cast to a reference throws if another kind of object is registered under the name.
        // The last part of the name is the booster's own.
        return dynamic_cast<InventoryItemButton&>(
            *single<TutorialInteractiveObjects>().getObject("boostersPanelButton_" + std::string(toString(booster))));
    }
    std::uint32_t amount(Item booster) { return _model.inventory.getInventoryItem(booster)->amount(); }
    // Hides the tap by tile id within this fixture, so a bare tap here always means a booster. The
    // wait lets the bar react before a test looks at it.
    void tap(Item booster) {
        _player.tap(button(booster));
        _player.wait(20ms);
    }
    // Hammer, freeze, reshuffle and wand, or a dot for one that can't be tapped.
    std::string enabled() {
        // The letters stand in the order of BOOSTERS, as both are read with the same index.
        std::string letters = "HFRW";
        for (std::size_t i = 0; i < letters.size(); ++i) {
            if (!button(BOOSTERS[i]).enabled()) {
                letters[i] = '.';
            }
        }
        return letters;
    }

    // Changing this order means changing the letters in enabled too. The constructor also waits
    // for the last entry, which it grants last.
    static constexpr Item BOOSTERS[] = {Item::AUTO_SOLVE_BOOSTER, Item::CONSTRAINT_FREEZE_BOOSTER,
        Item::RESHUFFLE_BOOSTER, Item::SAME_TYPE_SOLVER_BOOSTER};

    // The model is built on the services and the factory on the model, so these three have to be
    // declared in this order.
    ApplicationService _services{{}, {.deviceSeed = 0.5}};
    ApplicationModel _model{_services};
    ComponentsFactory _factory{_model};
    std::unique_ptr<InventoryItemConsumptionController> _items;
    std::unique_ptr<GameScoreRewardModel> _rewards;
    std::shared_ptr<GameHudBoostersPanel> _panel;
};

TEST_F(GameHudBoostersPanelTest, OffersOneBoosterAtATimeAndNoneThatHelpsNothing) {
    play({{0, 0, 0, "a1"}, {8, 0, 0, "a1"}, {16, 0, 0, "b1"}, {24, 0, 0, "b1"}});
    EXPECT_EQ(enabled(), "H.RW"); // there is nothing to freeze
    tap(Item::SAME_TYPE_SOLVER_BOOSTER);
    // While the wand is in hand it remains the one button that works, since a second tap puts it
    // back. That costs nothing, so the amount is still 2 below.
    EXPECT_EQ(enabled(), "...W");
    tap(Item::SAME_TYPE_SOLVER_BOOSTER);
    _player.wait(1s);
    EXPECT_EQ(enabled(), "H.RW");
    EXPECT_EQ(amount(Item::SAME_TYPE_SOLVER_BOOSTER), 2u);
    tap(Item::RESHUFFLE_BOOSTER);
    // The reshuffle is paid for at once, and the whole bar is locked until it has played.
    EXPECT_EQ(enabled(), "....");
    EXPECT_EQ(amount(Item::RESHUFFLE_BOOSTER), 1u);
    _player.wait(2s);
    EXPECT_EQ(enabled(), "H.RW");
    // The end of a level locks the bar as well, and reset opens it again without a new panel.
    _panel->levelCompleteHandler();
    EXPECT_EQ(enabled(), "....");
    _panel->reset();
    EXPECT_EQ(enabled(), "H.RW");
}

TEST_F(GameHudBoostersPanelTest, WorksForATutorialBeforeThePlayBeginsButInNoPause) {
    play({{0, 0, 0, "a1"}, {8, 0, 0, "a1"}, {16, 0, 0, "b1"}, {24, 0, 0, "b1"}});
    // PAUSED comes first because the amounts build on each other: the pause must leave 2, and the
    // use before play begins takes one of them.
    const std::pair<GameStateType, std::uint32_t> states[] = {
        {GameStateType::PAUSED, 2}, {GameStateType::INITIALIZING, 1}};
    for (const auto& [state, left] : states) {
        _game->state.setGameState(state);
        // Calls the signal itself instead of tapping, so the result rests on the bar's own check
        // of the state and not on whether the button takes touches.
        button(Item::RESHUFFLE_BOOSTER).triggeredSignal().call();
        EXPECT_EQ(amount(Item::RESHUFFLE_BOOSTER), left) << toString(state);
    }
}

// The game may end between the two, and the bar is locked then.
TEST_F(GameHudBoostersPanelTest, MovesTheWandOnlyForAFingerThatRisesOverIt) {
    play({{0, 0, 0, "a1"}, {8, 0, 0, "a1"}});
    const InventoryItemButton& wand = button(Item::SAME_TYPE_SOLVER_BOOSTER);
    const Point middle = wand.localToGlobal({wand.width() / 2, wand.height() / 2});
    // The cases follow on from each other. A locked bar ignores the finger, the next rise takes
    // the wand in hand, a rise 300 units above the button leaves it there, and the last one puts
    // it back.
    const struct {
        Point end;
        bool locked;
        bool inHand;
    } cases[] = {
        {middle, true, false}, {middle, false, true}, {middle - Point{0, 300}, false, true}, {middle, false, false}};
    for (const auto& [end, locked, inHand] : cases) {
        single<Screen>().touch(TouchPhase::BEGAN, middle);
        _player.wait(20ms);
        // The lock falls between the two halves of the tap, so the button has seen the finger come
        // down before it may no longer react.
        _panel->setTouchable(!locked);
        single<Screen>().touch(TouchPhase::ENDED, end);
        _player.wait(20ms);
        _panel->setTouchable(true);
        EXPECT_EQ(_game->model.tileSelectionMode(), inHand);
    }
}

TEST_F(GameHudBoostersPanelTest, KeepsTheWandInHandWhenNothingElseHelps) {
    // The two tiles of the pair lie on top of each other, so without the wand there is no move. A
    // tap on the wand, which would put it back on other boards, must leave it selected.
    play({{0, 0, 1, "a1"}, {0, 0, 0, "a1"}});
    _game->model.setTileSelectionMode(true);
    tap(Item::SAME_TYPE_SOLVER_BOOSTER);
    EXPECT_TRUE(button(Item::SAME_TYPE_SOLVER_BOOSTER).selected());
    EXPECT_TRUE(_game->model.tileSelectionMode());
}

} // namespace
