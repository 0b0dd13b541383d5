#include "core/Board.h"
#include "display/Rectangle.h"
#include "runtime/Disposable.h"

#include <gtest/gtest.h>

namespace {

TEST(LayoutModel, BlocksTilesBetweenTwoNeighbours) {
    const struct {
        std::vector<TestTile> tiles;
        std::string free;
    } boards[] = {
        {{{0, 0}, {4, 0}, {8, 0}}, "1 3 "},
        {{{0, 3}, {4, 0}, {8, -3}}, "1 3 "}, // rows that overlap by one unit
        {{{0, 4}, {4, 0}, {8, 0}}, "1 2 3 "},
        {{{-1, 0}, {4, 0}, {8, 0}}, "1 2 3 "}, // one unit of air
        {{{1, 0}, {4, 0}, {8, 0}}, "1 2 3 "}, // tiles that overlap hold nothing
        {{{0, 0}, {4, -2}, {4, 2}, {8, 0}}, "1 4 "},
        {{{0, 0}, {4, 0}, {8, 0}, {9, 1, 1}}, "1 4 "},
    };
    for (const auto& [tiles, free] : boards) {
        EXPECT_EQ(idsOf(makeLayout(tiles)->getSolvableTiles()), free);
    }
}

// In the picture every layer stands a little left of and above the one below it. A tile is held down by the next
// layer as soon as the two overlap, by a higher one only when that covers it by more than two units or so.
TEST(LayoutModel, CoversTilesThatAreSeenToLieUnderOthers) {
    constexpr double SHIFT_X = 20.0 / 29;
    constexpr double SHIFT_Y = 20.0 / 36;
    for (int layers = 1; layers <= 9; ++layers) {
        for (int x = -5; x <= 5; ++x) {
            for (int y = -5; y <= 5; ++y) {
                const bool overlap = std::abs(x) < 4 && std::abs(y) < 4;
                const bool wellUnder = x + layers * SHIFT_X > -4 && x + (layers + 3) * SHIFT_X < 4 &&
                                       y + layers * SHIFT_Y > -4 && y + (layers + 4) * SHIFT_Y < 4;
                const auto layout = makeLayout({{20 + x, 20 + y}, {20, 20, layers}});
                EXPECT_EQ(!layout->tiles()[0]->solvable(), overlap && (layers == 1 || wellUnder))
                    << layers << " layers, " << x << ", " << y;
            }
        }
    }
}

TEST(LayoutModel, FreesTilesAsPairsLeaveAndTellsOfThem) {
    const auto layout = makeLayout({{0, 0}, {4, 0}, {8, 0}, {4, 0, 1}});
    Disposable listener;
    int calls = 0;
    layout->tilePairSolvedDelegate.addFunction({listener.lifetime(), [&] { ++calls; }});
    const TilePairVO pair{layout->tiles()[0], layout->tiles()[3]};
    pair.tile1->setSelected(true);

    layout->changeSolvedStateOfPair(true, pair);
    EXPECT_EQ(idsOf(layout->getSolvableTiles()), "2 3 ");
    EXPECT_FALSE(pair.tile1->selected());
    layout->changeSolvedStateOfPair(false, pair);
    EXPECT_EQ(idsOf(layout->getSolvableTiles()), "1 3 4 ");
    EXPECT_EQ(calls, 2);
}

TEST(LayoutModel, PairsFreeTilesOfEqualFacesInTheirOrder) {
    const auto layout = makeLayout({{0, 0, 0, "a"}, {10, 0, 0, "b"}, {20, 0, 0, "a"}, {30, 0, 0, ""}, {40, 0, 0, "a"},
        {50, 0, 0, ""}, {60, 0, 0, "b"}, {60, 0, 1, "c"}});
    std::string pairs;
    for (const TilePairVO& pair : layout->getSolvablePairs()) {
        pairs += idsOf({pair.tile1, pair.tile2});
    }
    EXPECT_EQ(pairs, "1 3 4 6 ");
}

TEST(LayoutModel, TakesPairsForTheBoosters) {
    // The pair of b lies under that of a; the c's are gold.
    const auto board = [] {
        auto layout = makeLayout(
            {{0, 0, 0, "b"}, {10, 0, 0, "b"}, {0, 0, 1, "a"}, {10, 0, 1, "a"}, {20, 0, 0, ""}, {30, 0, 0, ""}});
        layout->tiles()[4]->setTileBehavior(TileBehavior::GOAL);
        layout->tiles()[5]->setTileBehavior(TileBehavior::GOAL);
        return layout;
    };
    const auto free = board();
    EXPECT_EQ(free->solveUnblockedPairs(0).size(), 0u);
    EXPECT_EQ(free->solveUnblockedPairs(2).size(), 2u);
    EXPECT_EQ(idsOf(free->getUnsolvedTiles()), "1 2 ");
    EXPECT_EQ(free->solveUnblockedPairs(5).size(), 1u);

    const auto any = board();
    any->tiles()[2]->setTilePattern("d"); // never finds a partner
    EXPECT_EQ(any->solveNonGoalPairs(5).size(), 1u);
    EXPECT_EQ(idsOf(any->getUnsolvedTiles()), "3 4 5 6 ");
}

TEST(LayoutModel, MeasuresTheBoardWithTheShiftOfItsLayers) {
    const auto layout = makeLayout({{2, 4}, {10, 4}, {6, 9, 1}});
    const Rectangle bounds = layout->getBoardBoundsRectangle();
    EXPECT_EQ(bounds, (Rectangle{2, 4, 12, 5 - 20.0 / 36 + 4}));
    layout->changeSolvedStateOfPair(true, {layout->tiles()[0], layout->tiles()[2]});
    EXPECT_EQ(layout->getBoardBoundsRectangle(), (Rectangle{10, 4, 4, 4}));
    EXPECT_EQ(layout->getBoardBoundsRectangle(false), bounds);
}

} // namespace
