#include "model/game/randomizer/LayoutRandomizer.h"
#include "core/Board.h"
#include "model/game/randomizer/ParametrizedTwoTilesFinder.h"
#include "runtime/Error.h"
#include "runtime/Random.h"
#include "support/RecordedLog.h"

#include <gtest/gtest.h>
#include <map>
#include <set>

namespace {

class LayoutRandomizerTest : public testing::Test {
protected:
    // Stacks of random outline, the upper tiles resting on those below.
    std::unique_ptr<LayoutModel> randomLayout() {
        std::vector<TestTile> tiles;
        for (int layer = 0; layer < 4; ++layer) {
            for (int y = 0; y < 6 - layer; ++y) {
                for (int x = 0; x < 8 - layer; ++x) {
                    if (_random.next() < 0.8) {
                        tiles.push_back({4 * x + 2 * layer, 4 * y + 2 * layer, layer});
                    }
                }
            }
        }
        if (tiles.size() % 2 == 1) {
            tiles.pop_back();
        }
        return makeLayout(tiles, {{"a", 10}, {"b", 10}, {"c", 10}, {"d", 30}});
    }

    static std::string facesOf(const LayoutModel& layout) {
        std::string faces;
        for (const TileModel* tile : layout.tiles()) {
            faces += tile->tilePattern() + " ";
        }
        return faces;
    }

    SeededRandom _random{1};
    RecordedLog _log;
};

TEST_F(LayoutRandomizerTest, DealsBoardsThatItsOwnOrderClears) {
    for (int i = 0; i < 1000; ++i) {
        const auto layout = randomLayout();
        const Tiles order = LayoutRandomizer(*layout, _random).createLayout();
        ASSERT_EQ(order.size(), layout->tiles().size());
        for (std::size_t tile = 0; tile < order.size(); tile += 2) {
            const TilePairVO pair{order[tile], order[tile + 1]};
            ASSERT_TRUE(pair.tile1->solvable() && pair.tile2->solvable());
            ASSERT_EQ(pair.tile1->tilePattern(), pair.tile2->tilePattern());
            layout->changeSolvedStateOfPair(true, pair);
        }
    }
}

TEST_F(LayoutRandomizerTest, ReshufflesOnlyPlainTilesThatAreLeft) {
    for (int i = 0; i < 200; ++i) {
        const auto layout = randomLayout();
        for (TileModel* tile : {layout->tiles()[5], layout->tiles()[9]}) {
            tile->setTileBehavior(TileBehavior::FIXED);
            tile->setTilePattern("x");
        }
        LayoutRandomizer(*layout, _random).createLayout();
        layout->solveUnblockedPairs(i % 20);

        const std::string faces = facesOf(*layout);
        std::map<const TileModel*, TilePositionVO> staying;
        std::vector<TilePositionVO> before;
        for (const TileModel* tile : layout->tiles()) {
            before.push_back(tile->position());
            if (tile->solved() || tile->fixed()) {
                staying[tile] = tile->position();
            }
        }
        ASSERT_TRUE(LayoutRandomizer(*layout, _random).canRandomize(false));
        ASSERT_TRUE(LayoutRandomizer(*layout, _random).randomize(false));

        EXPECT_FALSE(layout->getSolvablePairs().empty());
        EXPECT_EQ(facesOf(*layout), faces);
        std::vector<TilePositionVO> after;
        for (const TileModel* tile : layout->tiles()) {
            after.push_back(tile->position());
        }
        EXPECT_TRUE(std::ranges::is_permutation(before, after));
        for (const auto& [tile, position] : staying) {
            EXPECT_EQ(tile->position(), position);
        }
    }
}

TEST_F(LayoutRandomizerTest, GivesSemiFixedPlacesOneFaceThoughOneIsCovered) {
    const auto layout = makeLayout({{0, 0}, {10, 0}, {20, 0}, {0, 0, 1}}, {{"a", 1}, {"b", 1}});
    layout->setSemiFixedPairs({{{0, 0, 0}, {20, 0, 0}}});
    for (int i = 0; i < 20; ++i) {
        LayoutRandomizer(*layout, _random).createLayout();
        EXPECT_TRUE(facesOf(*layout) == "a b a b " || facesOf(*layout) == "b a b a ") << facesOf(*layout);
    }
}

// A lazy reshuffle is for the last tiles of a board, of which two are free.
TEST_F(LayoutRandomizerTest, BringsOneFreePairTogetherWhenLazy) {
    for (int i = 0; i < 20; ++i) {
        const auto layout = makeLayout({{0, 0, 0, "a"}, {0, 0, 1, "b"}, {10, 0, 0, "b"}, {10, 0, 1, "a"}});
        ASSERT_TRUE(layout->getSolvablePairs().empty());
        ASSERT_TRUE(LayoutRandomizer(*layout, _random).randomize(true));
        EXPECT_EQ(layout->getSolvablePairs().size(), 1u);
    }
}

TEST_F(LayoutRandomizerTest, TellsWhenAReshuffleCannotHelp) {
    const auto fixed = [](std::unique_ptr<LayoutModel> layout, std::initializer_list<int> ids) {
        for (const int id : ids) {
            layout->getTileById(id)->setTileBehavior(TileBehavior::FIXED);
        }
        return layout;
    };
    const struct {
        std::unique_ptr<LayoutModel> layout;
        bool helps;
    } boards[] = {
        {makeLayout({{0, 0}, {0, 0, 1}}), false}, // one on the other
        {makeLayout({{0, 0, 0, "a"}, {10, 0, 0, "b"}, {20, 0, 0, "c"}}), false},
        {makeLayout({{0, 0, 0, "a"}, {10, 0, 0, "b"}, {20, 0, 0, "b"}}), false}, // in the end one stays behind
        {fixed(makeLayout({{0, 0, 0, "x"}, {4, 0}, {8, 0}, {12, 0, 0, "y"}}), {1, 4}), false}, // walled in for good
        {fixed(makeLayout({{0, 0, 0, "x"}, {10, 0, 0, "y"}}), {1, 2}), true}, // there is nothing to move
    };
    for (const auto& [layout, helps] : boards) {
        const std::string before = layout->toString();
        EXPECT_EQ(LayoutRandomizer(*layout, _random).canRandomize(false), helps) << before;
        EXPECT_EQ(LayoutRandomizer(*layout, _random).randomize(false), helps) << before;
        EXPECT_EQ(layout->toString(), before);
    }
}

TEST_F(LayoutRandomizerTest, GivesEveryTileAFaceThoughFixedOnesHoldItForEver) {
    const auto layout = makeLayout({{0, 0, 0, "x"}, {4, 0, 0, ""}, {8, 0, 0, ""}, {12, 0, 0, "y"}});
    layout->tiles()[0]->setTileBehavior(TileBehavior::FIXED);
    layout->tiles()[3]->setTileBehavior(TileBehavior::FIXED);
    LayoutRandomizer(*layout, _random).createLayout();
    EXPECT_EQ(facesOf(*layout), "x a a y ");
}

TEST_F(LayoutRandomizerTest, StopsAtABoardThatNobodyCanClear) {
    const auto layout = makeLayout({{0, 0}, {0, 0, 1}});
    EXPECT_THROW(LayoutRandomizer(*layout, _random).createLayout(), Error);
    EXPECT_EQ(_log.count("Layout randomizer FAILED!"), 1u);
}

TEST_F(LayoutRandomizerTest, RepeatsAPoolThatIsTooSmall) {
    const auto layout = makeLayout({{0, 0}, {10, 0}, {20, 0}, {30, 0}, {40, 0}, {50, 0}}, {{"a", 1}, {"b", 1}});
    LayoutRandomizer(*layout, _random).createLayout();
    EXPECT_EQ(layout->getSolvablePairs().size(), 3u);
    EXPECT_EQ(_log.count("ERROR"), 1u);
}

TEST(ParametrizedTwoTilesFinder, TakesTheSecondTileFromAsFarAsTheComplexityTells) {
    const auto layout = makeLayout({{0, 0}, {1, 0}, {3, 0}, {7, 0}, {0, 0, 1}});
    const std::pair<int, std::string> complexities[] = {
        // the ranks by distance
        {-5, "0"},
        {0, "0"},
        {5, "01"},
        {9, "012"},
        {10, "0123"},
        {12, "0123"},
        {15, "23"},
        {18, "3"},
        {20, "23"},
        {99, "23"},
    };
    for (const auto& [complexity, expectedRanks] : complexities) {
        std::set<char> ranks;
        SeededRandom random(1);
        for (int i = 0; i < 200; ++i) {
            const auto [first, second] =
                ParametrizedTwoTilesFinder(complexity, random).findRandomTwoTiles(layout->tiles());
            const auto distance = [first = first](const TileModel* tile) {
                return std::abs(tile->posx() - first->posx()) + 20 * std::abs(tile->layer() - first->layer());
            };
            ranks.insert('0' - 1 + std::ranges::count_if(layout->tiles(), [&](const TileModel* tile) {
                return distance(tile) < distance(second);
            }));
        }
        EXPECT_EQ(std::string(ranks.begin(), ranks.end()), expectedRanks) << complexity;
    }
}

} // namespace
