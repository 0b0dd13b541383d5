/*
 * Checks the packaged levels without the game's screens: the announced goals and limits against
 * the parsed puzzles, the geometry of the boards, the locks of the areas, and by simulated games
 * whether levels can be won. The fixture holds the package and a random generator, and most tests
 * go through its loop, which parses the puzzle of a level and hands it to a check. GoogleTest
 * builds a new fixture for each test, so each one begins with a generator seeded with 1.
 */
#include "data/packagedFile.h"
#include "display/Rectangle.h"
#include "model/game/goals/UncoverImagesGoal.h"
#include "model/levels/LevelId.h"
#include "player/LevelTrial.h"
#include "player/PackagedLevels.h"
#include "runtime/Random.h"
#include "util/log/Log.h"
#include "util/puzzles/PuzzleParser.h"

#include <gtest/gtest.h>

namespace {

// A tile covers 4 by 4 units of its position. Two tiles in a row at x 0 and 4 merely touch, while
// at 0 and 2 they share 2 * 4 = 8 units of area.
Rectangle bounds(const TileModel& tile) { return {double(tile.posx()), double(tile.posy()), 4, 4}; }

double area(const Rectangle& rectangle) { return rectangle.width * rectangle.height; }

class LevelsTest : public testing::Test {
protected:
    // Members are built before this body runs, so the loggers are removed only after _package has
    // been loaded.
    LevelsTest() { Log::loggers().clear(); }

    template <class Check>
    void forEveryLevel(Check check) {
        for (const LevelDefinition& level : _package.levels()) {
            // The index counts from 0 and the messages from 1, so index 16 is reported as level
            // 17.
            SCOPED_TRACE("level " + std::to_string(level.id->levelGlobalIndex() + 1));
            check(level, *PuzzleParser::parseLevel("level", _package.puzzle(level), _package.config(), {_random}));
        }
    }

    SeededRandom _random{1};
    PackagedLevels _package{ASSETS_DIR};
};

TEST_F(LevelsTest, AreAnnouncedAsTheyArePlayed) {
    forEveryLevel([](const LevelDefinition& level, const PuzzleModel& puzzle) {
        EXPECT_EQ(level.goal.goalType, puzzle.goal().goalType());
        EXPECT_EQ(level.goal.value, puzzle.goal().value());
        EXPECT_EQ(level.constraint.constraintType, puzzle.constraint().constraintType());
        EXPECT_EQ(level.constraint.value, puzzle.constraint().value());
    });
}

TEST_F(LevelsTest, HaveBoardsThatCanBeBuiltAndDealt) {
    const std::string tilePictures = packagedBytes("game/textures/768/game_tiles.xml");
    forEveryLevel([&](const LevelDefinition&, const PuzzleModel& puzzle) {
        for (const auto& board : puzzle.layouts()) {
            std::size_t dealt = 0;
            for (const PatternModel& face : board->patterns()) {
                // The quotes make the search match a whole attribute: looking for "a1" must not be
                // satisfied by "a10".
                EXPECT_NE(tilePictures.find('"' + face.type + '"'), std::string::npos) << face.type;
                // The count is one of pairs: a face with count 3 puts 6 tiles on the board. Fixed
                // tiles get no face from this list, so they are left out of the comparison below,
                // yet they count for the even total.
                dealt += 2 * face.count;
            }
            const Tiles& tiles = board->tiles();
            EXPECT_EQ(dealt, std::ranges::count_if(tiles, [](const TileModel* tile) { return !tile->fixed(); }));
            EXPECT_EQ(tiles.size() % 2, 0u);
            for (const TileModel* tile : tiles) {
                int tilesBelow = 0;
                for (const TileModel* other : tiles) {
                    const bool overlap = area(bounds(*other).intersection(bounds(*tile))) > 0;
                    // Tiles may cover each other only across layers. The comparison of a tile with
                    // itself has to be excused, since it overlaps itself fully.
                    EXPECT_TRUE(other->layer() != tile->layer() || other == tile || !overlap)
                        << "tiles " << tile->id() << " and " << other->id() << " overlap";
                    tilesBelow += overlap && other->layer() == tile->layer() - 1;
                }
                // With exactly one tile directly below, the two could remain as the last pair, one
                // lying on the other. None below, or two and more, passes.
                EXPECT_NE(tilesBelow, 1) << "tile " << tile->id() << " may end as the last, with its twin under it";
            }
        }
    });
}

TEST_F(LevelsTest, HidePicturesButForAnEdge) {
    forEveryLevel([](const LevelDefinition&, const PuzzleModel& puzzle) {
        const auto* goal = dynamic_cast<const UncoverImagesGoal*>(&puzzle.goal());
        // Levels with another kind of goal leave the pointer null, and the loop then ends before
        // its first round.
        for (std::size_t i = 0; goal && i < goal->getImages().size(); ++i) {
            const UncoverImageModel& image = *goal->getImages()[i];
            const Rectangle place{
                double(image.startX), double(image.startY), double(image.width), double(image.height)};
            double hidden = 0;
            for (const TileModel* tile : puzzle.layouts().front()->tiles()) {
                // Tiles of one layer do not overlap, as the test of the boards demands, so their
                // shares can be added without counting a spot twice. A picture of 8 by 8 units has
                // an area of 64 and needs more than 32 but less than 64 of it hidden.
                hidden += tile->layer() == 0 ? area(place.intersection(bounds(*tile))) : 0;
            }
            EXPECT_GT(hidden, area(place) / 2) << "picture " << i;
            EXPECT_LT(hidden, area(place)) << "nobody sees picture " << i;
        }
    });
}

// Nobody is stuck before an area because he has neither friends nor coins.
TEST_F(LevelsTest, LieInAreasThatOpenByThemselves) {
    const JsonTree definitions = packagedFile("common/files/levels_definitions.json");
    for (const JsonView area : JsonView(definitions)["areas"].elements()) {
        const JsonView lock = area["unlockRequirements"];
        if (lock.present()) {
            EXPECT_GT(lock["unlockAfter"].int32(), 0) << "area " << area["index"].int32();
            EXPECT_GT(lock["requiredFriends"].int32(), 0);
            EXPECT_EQ(lock["costs"].elements().size(), 3u);
        }
    }
}

TEST_F(LevelsTest, CanAllBeWon) {
    for (const LevelDefinition& level : _package.levels()) {
        const JsonTree puzzle = _package.puzzle(level);
        bool won = false;
        // Play is partly luck, so a level gets up to ten games and the first win ends the loop.
        for (int game = 0; game < 10 && !won; ++game) {
            won = playLevel(puzzle, _package.config(), {.care = 1}, _random).end == PlayedGame::WON;
        }
        EXPECT_TRUE(won) << "level " << level.id->levelGlobalIndex() + 1;
    }
}

// One of each kind. The level tool tries all of them, and more often.
TEST_F(LevelsTest, AreFair) {
    for (const int number : {4, 17, 53, 68, 192}) {
        // The numbers are those that players see, and the list starts at 0: level 4 is entry 3.
        const LevelDefinition& level = _package.levels()[number - 1];
        const LevelTrial trial(level, _package.puzzle(level), _package.config(), 100, _random);
        EXPECT_EQ(trial.faults, std::vector<std::string>()) << "level " << number;
    }
}

} // namespace
