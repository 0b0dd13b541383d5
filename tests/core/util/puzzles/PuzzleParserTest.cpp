/*
 * Parses level texts into puzzles and checks goals, constraints, faces and the errors for broken
 * files, then lets playLevel play whole levels. Texts come from LEVEL_1, from row, which makes a
 * small layout with extra keys, or are written out in the test. The fixture passes its config,
 * random numbers and timers to each parse, so a test that changes the config or the seed must do
 * so before it parses.
 */
#include "util/puzzles/PuzzleParser.h"
#include "config/game/GameConfig.h"
#include "core/GameClock.h"
#include "model/game/goals/GoalTilesGoal.h"
#include "player/playLevel.h"
#include "runtime/Error.h"
#include "support/RecordedLog.h"

#include <gtest/gtest.h>

namespace {

// A position lists layer, y, x and id: [0, 4, 12, 3] puts tile 3 at x 12, y 4 on layer 0. Six
// types with one pair each fill the twelve positions, and each semi-fixed pair of ids gets one
// face.
const std::string LEVEL_1 = R"({"constraints": [{"type": "time", "value": 60}],
 "layouts": [{"positions": [[0, 0, 4, 9], [0, 0, 8, 10], [0, 4, 0, 2], [0, 4, 4, 1], [0, 4, 8, 4], [0, 4, 12, 3],
                            [0, 8, 0, 5], [0, 8, 4, 6], [0, 8, 8, 7], [0, 8, 12, 8], [0, 12, 4, 11], [0, 12, 8, 12]],
              "tiles": [{"type": "b2", "pairs": 1}, {"type": "c2", "pairs": 1}, {"type": "d2", "pairs": 1},
                        {"type": "e2", "pairs": 1}, {"type": "f2", "pairs": 1}, {"type": "g2", "pairs": 1}],
              "objectives": [{"type": "ALL_TILES"}],
              "semiFixedTiles": [[2, 3], [1, 4], [5, 8], [6, 7], [9, 10], [11, 12]]}]})";

// A row of four tiles, told in one line; more keys of the layout follow it.
std::string row(const std::string& keys) {
    // The text before the keys ends in a comma, so the keys must not be empty. All four tiles
    // share one type and make two pairs.
    return R"({"positions": [[0, 0, 0, 1], [0, 0, 10, 2], [0, 0, 20, 3], [0, 0, 30, 4]], )"
           R"("tiles": [{"type": "a", "pairs": 2}], )" +
           keys + "}";
}

class PuzzleParserTest : public testing::Test {
protected:
    // The level name is fixed, because the test of broken files looks for it in the log.
    std::shared_ptr<PuzzleModel> parse(const std::string& text) {
        return PuzzleParser::parseLevel("lr_level_001", parseJson(text), _config, {_random, _clock.timers});
    }

    RecordedLog _log;
    GameConfig _config;
    // A fixed seed, and a new fixture for each test, make the deals repeatable.
    SeededRandom _random{1};
    GameClock _clock;
};

TEST_F(PuzzleParserTest, DealsTheFirstLevel) {
    _config.timeConstraintMultiplier = 1.2;
    const auto puzzle = parse(LEVEL_1);
    EXPECT_EQ(puzzle->constraint().constraintType(), LevelConstraintType::TIME);
    // 60 seconds times the multiplier 1.2.
    EXPECT_EQ(puzzle->constraint().value(), 72);
    const LayoutModel& layout = *puzzle->layouts().front();
    EXPECT_EQ(layout.getTileById(3)->position(), (TilePositionVO{12, 4, 0}));
    // Tiles 2 and 3 are a semi-fixed pair, so their faces are equal whatever the seed.
    EXPECT_EQ(layout.getTileById(2)->tilePattern(), layout.getTileById(3)->tilePattern());
    EXPECT_EQ(puzzle->goal().value(), 12);
}

TEST_F(PuzzleParserTest, DealsTheSameBoardForTheSameSeed) {
    const auto boardOf = [&](int seed) {
        // Seeds again before each parse, so that numbers drawn for an earlier board do not change
        // the next one.
        _random = SeededRandom(seed);
        return parse(LEVEL_1)->layouts().front()->toString();
    };
    EXPECT_EQ(boardOf(7), boardOf(7));
    EXPECT_NE(boardOf(7), boardOf(8));
}

TEST_F(PuzzleParserTest, ReadsGoalsFixedTilesAndMilestones) {
    // Three layouts with a different kind of goal each. The first gives its objectives as a single
    // object, the others as a list, and both forms are read. An unknown reward item and the tile
    // id 99, which no layout has, must not stop the parser.
    const auto puzzle = parse(
        R"({"scoreProgressRewardMileStones": {"800": [], "300": [{"inventoryItem": "nothing"}]},
        "constraints": [{"type": "moves", "value": 9}, {"type": "time", "value": 60}], "layouts": [)" +
        row(R"("objectives": {"type": "ALL_GOAL_TILES", "goalTiles": [{"id": 2, "goalPattern": "gold_a1"}, {"id": 3},
            {"id": 99}]}, "explicitTypes": [{"id": 1, "type": "x"}, {"id": 4, "type": "x"}, {"id": 99, "type": "x"}],
            "bombs": {"fixedBombs": []}, "iceFire": {})") +
        "," + row(R"("objectives": [{"type": "UNCOVER_IMAGES", "complexity": 15, "uncoverimages":
            [{"layer": 0, "images": [{"x": 1, "y": 1, "width": 2, "height": 2}]}]}])") +
        "," + row(R"("objectives": [{"type": "UNCOVER_PERCENT_TILES", "percentTilesToSolve": 50}])") + "]}");

    // Of two constraints the first one listed counts.
    EXPECT_EQ(puzzle->constraint().constraintType(), LevelConstraintType::MOVES);
    // The milestones are written with 800 first but come out with the lowest in front.
    EXPECT_EQ(puzzle->scoreProgressRewardMileStones()[0].mileStone, 300u);
    EXPECT_EQ(puzzle->goal().goalType(), LevelGoalType::SOLVE_ALL_LAYOUTS);
    const auto& layouts = puzzle->layouts();
    EXPECT_EQ(layouts[0]->toString(), "Tiles: 4; Unsolved: 4; x(F/T); (F/T); (F/T); x(F/T); ");
    // Goal tiles 2 and 3 count; 99 does not.
    EXPECT_EQ(layouts[0]->goal().value(), 2);
    // The complexity is 10 when the objective names none.
    EXPECT_EQ(layouts[0]->complexity(), 10);
    // The goal counts images, and there is one, though it spans two by two.
    EXPECT_EQ(layouts[1]->goal().value(), 1);
    EXPECT_EQ(layouts[1]->complexity(), 15);
    EXPECT_EQ(layouts[2]->goal().value(), 50);
}

TEST_F(PuzzleParserTest, StopsAtABrokenFileAndNamesTheKey) {
    const std::string goal = R"("objectives": [{}])";
    // Each text is paired with the key that the error must name. A text without "layouts" is read
    // as a single layout, which is why "{}" fails at "positions". Coordinates are refused when
    // they do not fit 32 bits, as 3e9, and also at the lowest 32-bit value. The pair [1, 9] fails
    // because a row has only the tiles 1 to 4.
    const std::pair<std::string, std::string> files[] = {
        {"", "the level"},
        {"[]", "the level"},
        {"{}", "positions"},
        {R"({"layouts": []})", "layouts"},
        {R"({"layouts": 3})", "layouts"},
        {R"({"layouts": [null]})", "positions"},
        {R"({"positions": [[0, 0, 0, 1]], "objectives": [{}]})", "tiles"},
        {R"({"positions": [[0, 0, 1]], "tiles": []})", "positions"},
        {R"({"positions": [[0, null, 0, 1]], "tiles": []})", "positions"},
        {R"({"positions": [[0, 3e9, 0, 1]], "tiles": []})", "positions"},
        {R"({"positions": [[0, -2147483648, 0, 1]], "tiles": []})", "positions"},
        {R"({"positions": [], "tiles": []})", "positions"},
        {R"({"positions": [[0, 0, 0, 1]], "tiles": [{"type": "a", "pairs": "many"}]})", "tiles"},
        {R"({"positions": [[0, 0, 0, 1]], "tiles": [{"pairs": 1}]})", "tiles"},
        {row(R"("objectives": [])"), "objectives"},
        {row(R"("objectives": [{"type": "ALL_GOAL_TILES"}])"), "goalTiles"},
        {row(R"("objectives": [{"type": "ALL_GOAL_TILES", "goalTiles": [{"id": 9}]}])"), "goalTiles"},
        {row(R"("objectives": [{"type": "UNCOVER_IMAGES", "uncoverimages": [{}]}])"), "images"},
        {row(goal + R"(, "constraints": [{"type": "luck", "value": 1}])"), "constraints"},
        {row(goal + R"(, "constraints": [{"type": "time"}])"), "constraints"},
        {row(goal + R"(, "constraints": [{"type": "moves", "value": 0}])"), "constraints"},
        {row(goal + R"(, "semiFixedTiles": [[1, 9]])"), "semiFixedTiles"},
        {row(goal + R"(, "semiFixedTiles": [[1]])"), "semiFixedTiles"},
        {row(goal + R"(, "scoreProgressRewardMileStones": {"many": []})"), "scoreProgressRewardMileStones"},
    };
    for (const auto& [text, key] : files) {
        // Without this the counts below would include the messages of earlier texts.
        _log.clear();
        EXPECT_THROW(parse(text), Error) << text;
        EXPECT_EQ(_log.count("FATAL"), 1u) << text;
        // The level name and the key must stand side by side, and just once.
        EXPECT_EQ(_log.count("lr_level_001 " + key), 1u) << text << "\n" << _log.text();
    }
}

// The player made of code must be able to tell a fair level from an unfair one.
TEST_F(PuzzleParserTest, LetsACarefulPlayerWinAndASlowOneLose) {
    const PlayedGame won = playLevel(parseJson(LEVEL_1), _config, {.care = 1}, _random);
    EXPECT_EQ(won.end, PlayedGame::WON);
    // Six pairs are all twelve tiles.
    EXPECT_EQ(won.pairs, 6);
    const PlayedGame lost = playLevel(parseJson(LEVEL_1), _config, {.secondsPerPair = 15}, _random);
    EXPECT_EQ(lost.end, PlayedGame::LIMIT_REACHED);
    // Three pairs take 45 of the 60 seconds. The fourth would end right at the limit and is not
    // counted.
    EXPECT_EQ(lost.pairs, 3);
}

TEST_F(PuzzleParserTest, LetsThePlayerComeToAnEndWhateverTheLevel) {
    // Two stacks, each of one face: no pair is free before a reshuffle.
    const std::string stacks = R"({"positions": [[0, 0, 0, 1], [1, 0, 0, 2], [0, 0, 10, 3], [1, 0, 10, 4]],
        "tiles": [{"type": "a", "pairs": 1}, {"type": "b", "pairs": 1}], "objectives": [{}],
        "semiFixedTiles": [[1, 2], [3, 4]]})";
    // The row comes first and needs no reshuffle, as its four tiles are alike and lie apart. The
    // one reshuffle counted below is due to the stacks.
    const std::string level = R"({"layouts": [)" + row(R"("objectives": [{}])") + "," + stacks + "]}";
    const PlayedGame won = playLevel(parseJson(level), _config, {}, _random);
    EXPECT_EQ(won.end, PlayedGame::WON);
    EXPECT_EQ(won.reshuffles, 1);

    const std::string tooMuch =
        row(R"("objectives": [{"type": "UNCOVER_PERCENT_TILES", "percentTilesToSolve": 200}])");
    // No play can reach 200 percent, so the player must give up instead of going on forever.
    EXPECT_EQ(playLevel(parseJson(tooMuch), _config, {}, _random).end, PlayedGame::UNSOLVABLE);
}

} // namespace
