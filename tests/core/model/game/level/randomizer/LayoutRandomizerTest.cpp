#include "model/game/level/randomizer/LayoutRandomizer.h"

#include "core/Board.h"
#include "runtime/Error.h"
#include "runtime/Random.h"
#include "support/RecordedLog.h"

#include <gtest/gtest.h>
#include <map>

namespace {

class LayoutRandomizerTest : public testing::Test {
protected:
    // Stacks of random outline: every upper tile rests on the layer below.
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
        std::vector<PatternModel> patterns;
        for (std::size_t i = 0; i < tiles.size() / 2; i += 2) {
            patterns.push_back({"f" + std::to_string(i), 2});
        }
        return makeLayout(tiles, patterns);
    }

    static void fix(LayoutModel& layout, int id, TileBehavior behavior = TileBehavior::FIXED) {
        layout.getTileById(id)->setTileBehavior(behavior);
    }

    static std::map<std::string, int> countFaces(const LayoutModel& layout) {
        std::map<std::string, int> faces;
        for (const TileModel* tile : layout.getUnsolvedTiles()) {
            ++faces[tile->tilePattern()];
        }
        return faces;
    }

    static std::string placesOf(const LayoutModel& layout) {
        std::string places;
        for (const TileModel* tile : layout.tiles()) {
            places += std::to_string(tile->posx()) + " ";
        }
        return places;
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

} // namespace
