/*
 * Opens small boards, sends taps and raw touches to them, and reads back the selection, the solved
 * tiles and the flawless count. Ids count from 1 in the order of the tile list, and the strings
 * list ids in that order, not in the order of the taps. The table tests call open() for each case,
 * so that no selection or chain passes to the next. The last two tests look at what is left of the
 * animations.
 */
#include "ui/GameOnScreen.h"

namespace {

using GameFieldControllerTest = GameOnScreen;

// Two free pairs, and below them a row whose middle is blocked.
const std::vector<TestTile> BOARD = {{0, 0, 0, "a1"}, {8, 0, 0, "a1"}, {16, 0, 0, "b1"}, {24, 0, 0, "b1"},
    {0, 8, 0, "c1"}, {4, 8, 0, "d1"}, {8, 8, 0, "d1"}, {12, 8, 0, "c1"}};

TEST_F(GameFieldControllerTest, SelectsTilesAndTakesPairs) {
    struct Case {
        std::vector<int> taps;
        std::string selected;
        std::string solved;
        int chain;
    };
    // For {1, 2, 3, 5} the first two taps solve a pair and make the chain 1. Tile 3 is then
    // selected, and tapping 5, of another face, moves the selection there and sets the chain back
    // to 0.
    const Case cases[] = {
        {{1}, "1 ", "", 0},
        {{1, 2}, "", "1 2 ", 1},
        {{1, 2, 4, 3}, "", "1 2 3 4 ", 2},
        {{1, 2, 3}, "3 ", "1 2 ", 1},
        {{1, 2, 3, 3}, "", "1 2 ", 0}, // put back
        {{1, 2, 3, 5}, "5 ", "1 2 ", 0}, // another face
        {{1, 2, 3, 6}, "", "1 2 ", 0}, // a blocked tile
        {{1, 2, 6}, "", "1 2 ", 0},
    };
    for (const auto& [taps, selectedTiles, solved, chain] : cases) {
        SCOPED_TRACE(testing::PrintToString(taps));
        open(BOARD);
        for (const int id : taps) {
            tap(id);
        }
        EXPECT_EQ(selected(), selectedTiles);
        EXPECT_EQ(idsOf(layout().getSolvedTiles()), solved);
        EXPECT_EQ(_game->score.flawlessCount(), chain);
    }
}

TEST_F(GameFieldControllerTest, ForgivesImpreciseTapsWhileATileOfThatFaceIsSelected) {
    struct Case {
        Point besideTile3;
        std::string selected;
        std::string solved;
    };
    // Tile 2 touches tile 3 on its left. The offsets stand on both sides of a limit: 106 to the
    // left and 110 below still count for tile 3, while 116 and 113 do not.
    const Case cases[] = {
        {{-106, 0}, "", "1 3 "}, // on its neighbour's edge
        {{-116, 0}, "2 ", ""}, // in the middle of the neighbour
        {{0, 110}, "", "1 3 "}, // below it, where no tile lies
        {{0, 113}, "1 ", ""},
    };
    for (const auto& [beside, selectedTiles, solved] : cases) {
        SCOPED_TRACE(testing::PrintToString(std::pair(beside.x, beside.y)));
        open({{0, 0, 0, "a1"}, {12, 0, 0, "b1"}, {16, 0, 0, "a1"}, {24, 0, 0, "b1"}});
        tap(1);
        tap(3, beside);
        EXPECT_EQ(selected(), selectedTiles);
        EXPECT_EQ(idsOf(layout().getSolvedTiles()), solved);
    }
}

TEST_F(GameFieldControllerTest, TakesNoTouchForATapThatSlidOffOrWasTakenAway) {
    open(BOARD);
    Screen& screen = single<Screen>();
    // The view's centre is given in its parent's space, so the parent converts it.
    const auto place = [this](int id) {
        const auto view = _game->field.view()->getTileView(tile(id));
        return view->parent()->localToGlobal(view->getViewCenterPosition());
    };
    const auto touch = [&](Point begin, Point end) {
        screen.touch(TouchPhase::BEGAN, begin);
        screen.touch(TouchPhase::MOVED, end);
        screen.touch(TouchPhase::ENDED, end);
        _player.wait(20ms);
    };
    touch(place(1), place(1) + Point{20, 20});
    EXPECT_EQ(selected(), "1 ");
    touch(place(3), place(4));
    EXPECT_EQ(selected(), "1 ");
    // Tile 1 is still selected here, so a touch that counted for tile 2 would solve both.
    touch(place(5), place(2)); // which would make a pair
    EXPECT_EQ(idsOf(layout().getSolvedTiles()), "");
}

TEST_F(GameFieldControllerTest, ForgetsTheSelectedTileWhenABoosterTakesIt) {
    open({{0, 0, 0, "a1"}, {8, 0, 0, "a1"}, {16, 0, 0, "a1"}, {24, 0, 0, "a1"}});
    tap(1);
    // Goes through the model and not through a tap, while tile 1 is selected. All four tiles share
    // a face, so a selection kept by mistake would pair with tile 3.
    _game->model.solveTilePair({&tile(1), &tile(2)});
    tap(3);
    EXPECT_EQ(selected(), "3 ");
    EXPECT_EQ(idsOf(layout().getSolvedTiles()), "1 2 ");
}

TEST_F(GameFieldControllerTest, ShowsNoScoreBesideItsTileWhenTheWindowIsResized) {
    open(BOARD);
    tap(1);
    tap(2);
    // Without a score in flight the last check would prove nothing.
    ASSERT_EQ(EffectsLayer::getInstance()->children().size(), 1u);
    single<Screen>().resize(800, 600);
    _player.wait(20ms);
    EXPECT_TRUE(EffectsLayer::getInstance()->children().empty());
}

TEST_F(GameFieldControllerTest, LeavesNothingBehindWhenTheBoardIsClearedInMidAnimation) {
    open(BOARD);
    tap(1);
    tap(2); // bursts, with its score
    tap(6); // shakes
    _game->model.shuffle();
    _player.wait(40ms);
    show();
    _player.wait(680ms); // the tiles have come, but nobody has been told
    EXPECT_EQ(_timesShown, 1);
    show();
    _player.wait(2s);
    // Two shows were asked for since the board was opened, but the count rose by one: a show that
    // is interrupted does not report.
    EXPECT_EQ(_timesShown, 2);
    GameField& field = *_game->field.view();
    ASSERT_EQ(field.children().size(), 1u);
    EXPECT_EQ(static_cast<Container&>(*field.children()[0]).children().size(), field.displayedTiles().size());
    EXPECT_TRUE(EffectsLayer::getInstance()->children().empty());

    _game->model.shuffle();
    _player.wait(40ms);
    // The game goes in the middle of a shuffle, and the wait lets late callbacks run without it.
    _game.reset();
    _player.wait(2s);
}

} // namespace
