/*
 * Applies items to an open board and checks how they queue, what they take and what they leave on
 * the screen. play() opens the board, builds the controller with a known configuration and starts
 * the game. From then on the state listener and the callbacks from note() append words to _heard,
 * whose order shows the order of events. The model loses its tiles as soon as an item acts, while
 * the animations go on, so tests look at left() at once and again after a wait.
 */
#include "controller/game/items/InventoryItemConsumptionController.h"
#include "ui/GameOnScreen.h"
#include "view/animations/GameAnimationsTracker.h"

namespace {

using Item = InventoryItemType;

// The upper tiles are free, the lower ones are not.
const std::vector<TestTile> STACKS = {{0, 0, 1, "a1"}, {8, 0, 1, "a1"}, {16, 0, 1, "b1"}, {24, 0, 1, "b1"},
    {0, 0, 0, "c1"}, {8, 0, 0, "c1"}, {16, 0, 0, "d1"}, {24, 0, 0, "d1"}};

class ItemsInPlayTest : public GameOnScreen {
protected:
    ItemsInPlayTest() { loadAssets({&Assets::strings(), &Assets::fonts(), &Assets::common()}); }
    // _heard is declared after _items and would be destroyed before it. Dropping the controller
    // here means that a state change on its way out still finds the string.
    ~ItemsInPlayTest() override { _items.reset(); }

    void play(const std::vector<TestTile>& tiles, const std::vector<TestTile>& nextBoard = {}) {
        // The controller was built on the field of the board before, so it goes before open() sets
        // up the next one.
        _items.reset();
        open(tiles, nextBoard);
        // Fixed numbers that the expected strings rest on: the magnet takes two pairs and the auto
        // solver three.
        _game->config.inventoryItems.items = {{Item::MAGNET_POWER_UP, MagnetPowerUpConfig{2}},
            {Item::AUTO_SOLVE_BOOSTER, AutoSolveBoosterConfig{3}},
            {Item::HIGHLIGHT_POWER_UP, HighlightPowerUpConfig{4}},
            {Item::TILES_SIMPLIFIER_POWER_UP, TilesSimplifierPowerUpConfig{0.3}},
            {Item::MOVES_EXTENDER, MovesExtenderPowerUpConfig{3}}};
        _items = std::make_unique<InventoryItemConsumptionController>(_game->field, _game->config.inventoryItems);
        _items->stateChangedDelegate.addFunction(
            {_listener.lifetime(), [this] { _heard += _items->inProgress() ? "busy " : "idle "; }});
        // Cleared after the listener is added, so that _heard starts empty when the level begins
        // to run.
        _heard.clear();
        _game->state.setGameState(GameStateType::RUNNING);
        // Items wait until the layout has been presented, and this call stands for it.
        _game->model.layoutPresentedDelegate.call();
    }

    Callback<> note(const std::string& text) {
        return {_listener.lifetime(), [this, text] { _heard += text + " "; }};
    }
    std::string left() { return idsOf(layout().getUnsolvedTiles()); }
    // Nothing flies on the board or above it any more, and every tile that is left shows where it belongs.
    void expectTidyScreen() {
        EXPECT_TRUE(EffectsLayer::getInstance()->children().empty());
        const GameField& field = *_game->field.view();
        ASSERT_EQ(field.children().size(), 1u);
        const auto& onBoard = static_cast<const Container&>(*field.children()[0]).children();
        EXPECT_EQ(onBoard.size(), layout().getUnsolvedTiles().size());
        for (const auto& tile : field.displayedTiles()) {
            // A view that was stopped halfway would be off its place or still scaled.
            EXPECT_EQ(tile->x(), tile->getViewPosition().x);
            EXPECT_EQ(tile->scale(), 1);
        }
        bool ready = false;
        // The callback runs within this call only when no animation is under way, and that is what
        // ready tells.
        single<GameAnimationsTracker>().callWhenAllAnimationsAreDone({_listener.lifetime(), [&] { ready = true; }});
        EXPECT_TRUE(ready);
    }

    std::unique_ptr<InventoryItemConsumptionController> _items;
    std::string _heard;
};

TEST_F(ItemsInPlayTest, ActInTurnAndLeaveNothingBehind) {
    // The auto solver alone takes 1 and 2, 3 and 4, and then 7 and 8, which that has uncovered, so
    // 5 and 6 stay. Behind the magnet it has to wait: at once only 5 to 8 are gone, and it clears
    // 1 to 4 in its turn.
    const struct {
        std::vector<Item> items;
        std::string atOnce; // the tiles that are left
        std::string atTheEnd;
    } cases[] = {
        {{Item::MAGNET_POWER_UP}, "1 2 3 4 ", "1 2 3 4 "}, // two pairs, free or not
        {{Item::AUTO_SOLVE_BOOSTER}, "5 6 ", "5 6 "}, // also what becomes free on the way
        {{Item::MAGNET_POWER_UP, Item::AUTO_SOLVE_BOOSTER}, "1 2 3 4 ", ""},
        {{Item::RESHUFFLE_BOOSTER, Item::MAGNET_POWER_UP}, "1 2 3 4 5 6 7 8 ", "1 2 3 4 "},
        {{Item::HIGHLIGHT_POWER_UP, Item::TILES_SIMPLIFIER_POWER_UP}, "1 2 3 4 5 6 7 8 ", "1 2 3 4 5 6 7 8 "},
    };
    for (const auto& [items, atOnce, atTheEnd] : cases) {
        SCOPED_TRACE(toString(items.front()));
        play(STACKS);
        tap(1); // is selected when the item comes
        // One "busy" and one "idle" frame the whole queue, with the items' names in the order in
        // which they were applied.
        std::string heard = "busy ";
        for (const Item item : items) {
            _items->applyItem(item, note(std::string(toString(item))));
            heard += std::string(toString(item)) + " ";
        }
        EXPECT_EQ(left(), atOnce);
        _player.wait(6s);
        EXPECT_EQ(left(), atTheEnd);
        EXPECT_EQ(_heard, heard + "idle ");
        expectTidyScreen();
    }
}

TEST_F(ItemsInPlayTest, LeaveTheScreenAlsoWhenTheyAreDropped) {
    for (const Item item : {Item::MAGNET_POWER_UP, Item::AUTO_SOLVE_BOOSTER, Item::SAME_TYPE_SOLVER_BOOSTER,
             Item::MOVES_EXTENDER, Item::TILES_SIMPLIFIER_POWER_UP}) {
        SCOPED_TRACE(toString(item));
        play(STACKS);
        _items->applyItem(item, note("done"));
        // Queued behind the first item, and must never begin: after reset() no more tiles go, and
        // neither "done" nor "idle" is heard.
        _items->applyItem(Item::MAGNET_POWER_UP);
        _player.wait(100ms);
        const std::string tiles = left();
        _items->reset();
        // Matters for the wand, which is still waiting for its tile when it is dropped.
        EXPECT_FALSE(_game->model.tileSelectionMode());
        _player.wait(6s);
        EXPECT_EQ(left(), tiles);
        EXPECT_EQ(_heard, "busy ");
        expectTidyScreen();
    }
}

// Each second that is left brings points.
TEST_F(ItemsInPlayTest, WinAtOnceWhenTheyTakeTheLastTiles) {
    for (const Item item : {Item::MAGNET_POWER_UP, Item::AUTO_SOLVE_BOOSTER}) {
        play({{0, 0, 0, "a1"}, {8, 0, 0, "a1"}});
        _game->model.levelCompleteDelegate.addFunction(note("won"));
        _items->applyItem(item);
        // No time passes before this check, so the win has to come within applyItem() and not
        // after the animation.
        EXPECT_EQ(_heard, "busy won ") << toString(item);
    }
}

TEST_F(ItemsInPlayTest, ComeToTheNextBoardWhenTheLastPairWinsThem) {
    play({{0, 0, 0, "a1"}, {8, 0, 0, "a1"}}, STACKS);
    // The reward is given while the last pair is being scored, when the old board has nothing left
    // for the magnet.
    _game->score.scoreChangedDelegate.addFunction(
        {_listener.lifetime(), [this] { _items->applyReward(Item::MAGNET_POWER_UP, MagnetPowerUpConfig{3}); }});
    tap(1);
    tap(2);
    EXPECT_EQ(left(), "1 2 3 4 5 6 7 8 ");
    EXPECT_EQ(_heard, "busy ");
    show();
    _game->model.layoutPresentedDelegate.call();
    // Three pairs of the eight tiles are gone, so the magnet was kept until the new board had been
    // presented.
    EXPECT_EQ(left(), "1 2 ");
}

// Without any the player could only wait for their turn.
TEST_F(ItemsInPlayTest, GiveWonMovesAtOnce) {
    play(STACKS);
    _items->applyItem(Item::MAGNET_POWER_UP);
    // The magnet still holds the queue, yet the moves count already on the next line. The same
    // value six seconds later shows that they are not added a second time.
    _items->applyReward(Item::MOVES_EXTENDER, MovesExtenderPowerUpConfig{2});
    EXPECT_EQ(_game->model.constraint().value(), 2);
    _player.wait(6s);
    EXPECT_EQ(_game->model.constraint().value(), 2);
    expectTidyScreen();
}

TEST_F(ItemsInPlayTest, LetTheWandTakeAllTilesOfOneFace) {
    play({{0, 0, 0, "a1"}, {4, 0, 0, "b1"}, {8, 0, 0, "b1"}, {12, 0, 0, "a1"}, {12, 0, 1, "a1"}, {20, 0, 0, "a1"},
        {28, 0, 0, "c1"}, {30, 0, 1, "c1"}});
    _items->applyItem(Item::SAME_TYPE_SOLVER_BOOSTER);
    // Tile 8 lies over part of tile 7, shifted to the right, so this offset hits the part of 7
    // that can still be seen.
    tap(7, {-45, 0}); // is covered
    EXPECT_TRUE(_game->model.tileSelectionMode());
    tap(2); // stands between others, but nothing covers it
    EXPECT_EQ(left(), "1 4 5 6 7 8 ");
    EXPECT_FALSE(_game->model.tileSelectionMode());
    _items->applyItem(Item::SAME_TYPE_SOLVER_BOOSTER);
    // Takes 1, 4, 5 and 6 together, although 4 lies under 5: only the tapped tile has to be
    // uncovered.
    tap(1);
    EXPECT_EQ(left(), "7 8 ");
    EXPECT_EQ(_heard, "busy idle busy idle ");
    EXPECT_EQ(_game->score.flawlessCount(), 0) << "the chain is the player's";
    _player.wait(3s);
    expectTidyScreen();
}

TEST_F(ItemsInPlayTest, MarkBlockedTilesForAsManyPairsAsTold) {
    play(STACKS);
    _game->field.showCurrentLayout(false, {});
    const GameField& field = *_game->field.view();
    EXPECT_FALSE(field.isBlockedTilesAssistRequired());
    _items->applyReward(Item::HIGHLIGHT_POWER_UP, HighlightPowerUpConfig{2});
    _items->applyItem(Item::AUTO_SOLVE_BOOSTER); // takes three pairs, and costs one of the two
    EXPECT_TRUE(field.isBlockedTilesAssistRequired());
    _player.wait(3s);
    _items->applyItem(Item::MAGNET_POWER_UP);
    // The auto solver used up one of the two pairs however many it took, and the magnet uses up
    // the other.
    EXPECT_FALSE(field.isBlockedTilesAssistRequired());
}

} // namespace
