#include "model/game/layout/TilesSimplifier.h"
#include "core/Board.h"
#include "runtime/Random.h"

#include <gtest/gtest.h>
#include <map>

namespace {

TEST(TilesSimplifier, LetsTheFacesGoThatComeClosestToTheRate) {
    const struct {
        std::vector<int> pairs; // of the faces a, b, c ..
        double rate;
        std::string going;
    } cases[] = {
        {{1, 2, 3, 4}, 0.2, "b"},
        {{2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2}, 0.2, "abcd"},
        {{3, 3}, 0.2, "a"},
        {{1, 5}, 0.5, "a"}, // the first of two that are equally far off
        {{5, 1, 1}, 0.9, "ab"}, // never all
        {{4}, 0.2, ""},
        {{1, 2}, 0, ""},
        {{1, 2}, 1, ""},
    };
    for (const auto& [pairs, rate, going] : cases) {
        TilesSimplifier::Faces faces;
        for (const int count : pairs) {
            faces.push_back({std::string(1, static_cast<char>('a' + faces.size())), count});
        }
        std::string names;
        for (const PatternModel& face : TilesSimplifier::getPatternsToExclude(faces, rate)) {
            names += face.type;
        }
        std::ranges::sort(names);
        EXPECT_EQ(names, going) << testing::PrintToString(pairs) << " at " << rate;
    }
}

TEST(TilesSimplifier, KeepsEveryFaceOnTheBoardInPairs) {
    const auto layout = makeLayout({{0, 0, 0, "a"}, {8, 0, 0, "a"}, {16, 0, 0, "a"}, {24, 0, 0, "a"}, {0, 8, 0, "b"},
                                       {8, 8, 0, "b"}, {16, 8, 0, "c"}, {24, 8, 0, "c"}},
        {{"a", 2}, {"b", 1}, {"c", 1}});
    const Tiles& tiles = layout->tiles();
    layout->changeSolvedStateOfPair(true, {tiles[0], tiles[2]});
    SeededRandom random(1);
    TilesSimplifier::simplifyLayout(*layout, 0.5, random);
    std::map<std::string, int> counts;
    for (const TileModel* tile : layout->getUnsolvedTiles()) {
        ++counts[tile->tilePattern()];
    }
    EXPECT_EQ(counts.size(), 1u + counts.contains("c")) << "b went, or a did";
    for (const auto& [face, count] : counts) {
        EXPECT_EQ(count % 2, 0) << face;
    }
    EXPECT_EQ(tiles[0]->tilePattern(), "a") << "it is off the board";
}

} // namespace
