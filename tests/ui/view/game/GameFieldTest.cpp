/*
 * Opens small boards in a game on screen and checks where the tiles end up and in what order they
 * are drawn. Places are measured as the union of the displayed tiles' bounds in stage units, so
 * they hold for any scale of the field. After the screen is resized, a short wait gives the field
 * time to arrange itself before it is measured. Taps name a tile by its id, which counts from 1 in
 * the order of the list given to open.
 */
#include "ui/GameOnScreen.h"

namespace {

using GameFieldTest = GameOnScreen;

// Boards have up to nine columns and eleven rows.
TEST_F(GameFieldTest, FitsTheScreen) {
    open({{0, 0, 0, "a1"}, {32, 0, 0, "a1"}, {0, 40, 0, "b1"}, {32, 40, 0, "b1"}});
    const Stage& stage = single<Screen>().stage();
    const struct {
        int width;
        int height;
        // The widths are a tile's 118 units times the scale that fits the board. On 1536 x 2048
        // that is 118 * 1408 / 1584, about 104.9.
        double tileWidth; // in stage units
        // Where the HUD takes unequal strips above and below, the board's middle is off the
        // stage's: 688 of 1536 is about 0.45.
        double middle = 0.5; // of the height
    } screens[] = {
        {1536, 2048, 118 * 1408 / 1584.0},
        {1080, 1920, 118 * (1536 * 16 / 9.0 - 640) / 1584},
        {1080, 2400, 118 * 1496 / 1044.0}, // limited by the width
        {1920, 1080, 118 * 1116 / 1584.0, 688 / 1536.0}, // between the HUD's strips
        {1000, 1000, 118 * 896 / 1584.0},
    };
    for (const auto& [width, height, tileWidth, middle] : screens) {
        SCOPED_TRACE(std::to_string(width) + "x" + std::to_string(height));
        single<Screen>().resize(width, height);
        _player.wait(20ms);
        Rectangle board;
        for (const auto& view : _game->field.view()->displayedTiles()) {
            const Rectangle tile = view->boundsIn(stage);
            EXPECT_NEAR(tile.width, tileWidth, 0.5);
            board = board.united(tile);
        }
        EXPECT_NEAR(board.x + board.width / 2, stage.width() / 2, 3);
        EXPECT_NEAR(board.y + board.height / 2, stage.height() * middle, 3);
        // The centre alone doesn't prove that the board fits, so its upper left corner must lie on
        // the stage too.
        EXPECT_GE(board.x, 0);
        EXPECT_GE(board.y, 0);
    }
}

TEST_F(GameFieldTest, ShowsAllTilesThatAreLeftAboveAPopup) {
    constexpr double POPUP = 935;
    open({{0, 0, 0, "a1"}, {32, 0, 0, "a1"}, {0, 40, 0, "b1"}, {32, 40, 0, "b1"}});
    const Stage& stage = single<Screen>().stage();
    GameField& field = *_game->field.view();
    const auto board = [&] {
        Rectangle bounds;
        for (const auto& view : field.displayedTiles()) {
            bounds = bounds.united(view->boundsIn(stage));
        }
        return bounds;
    };
    for (const auto& [width, height] : {std::pair(1080, 2400), {1536, 2048}, {1920, 1080}}) {
        SCOPED_TRACE(std::to_string(width) + "x" + std::to_string(height));
        single<Screen>().resize(width, height);
        _player.wait(20ms);
        // Kept to prove that uncovering brings back exactly the same place, with no drift from
        // moving there and back.
        const Rectangle whole = board();
        field.setCoveredHeight(POPUP);
        EXPECT_GT(board().y, 100) << "below the HUD";
        EXPECT_LT(board().bottom(), stage.height() - POPUP);
        EXPECT_NEAR(board().x + board().width / 2, stage.width() / 2, 3);
        field.setCoveredHeight(0);
        EXPECT_EQ(board(), whole);
    }
    // Tiles 3 and 4 are the lower pair and match, so the upper pair is left. It lies above the
    // popup already, and covering the lower part must not move it.
    tap(3);
    tap(4);
    const Rectangle upperTiles = board();
    field.setCoveredHeight(POPUP);
    EXPECT_EQ(board(), upperTiles) << "which were in sight";
}

TEST_F(GameFieldTest, DrawsTheSelectedTileAboveAllLayersAndBurstsAboveThat) {
    open({{0, 0, 1, "a1"}, {8, 4, 0, "b1"}, {16, 0, 0, "b1"}, {24, 0, 1, "a1"}, {8, 20, 0, "c1"}, {16, 20, 0, "c1"}});
    const auto drawn = [this] { // from the bottom up
        std::string ids;
        const GameField& field = *_game->field.view();
        // The field's first child is the layer that holds tiles and bursts together. Its order of
        // children is the order of drawing.
        for (const auto& child : static_cast<const Container&>(*field.children()[0]).children()) {
            // Whatever isn't a tile in this layer is written as a star, which is how the bursts
            // show up.
            const auto* tile = dynamic_cast<const TileView*>(child.get());
            ids += tile ? std::to_string(tile->tileModel().id()) : "*";
        }
        return ids;
    };
    // The lower layer comes first with 2, 3, 5 and 6, then the upper one with 1 and 4. A tap takes
    // tile 5 from its layer to the very top.
    EXPECT_EQ(drawn(), "235614");
    tap(5);
    EXPECT_EQ(drawn(), "236145");
    tap(6);
    // The burst of the matched 5 and 6 must still be running when tile 2 is selected, or there
    // would be no stars to compare with.
    _player.wait(60ms);
    tap(2);
    EXPECT_EQ(drawn(), "3142**");
}

} // namespace
