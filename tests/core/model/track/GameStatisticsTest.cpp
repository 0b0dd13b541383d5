/*
 * Matches a few pairs in two layouts of one puzzle, leaves the third untouched, and checks that
 * the statistics of a lost game add up over all of them.
 */
#include "model/track/GameStatistics.h"
#include "core/Board.h"
#include "model/game/GameEndModel.h"
#include "model/game/constraints/MovesConstraintModel.h"
#include "model/game/goals/GoalTilesGoal.h"
#include "model/game/goals/UncoverImagesGoal.h"
#include "model/levels/LevelId.h"
#include "model/scores/GameScoreModel.h"

#include <gtest/gtest.h>

namespace {

TEST(GameStatistics, SumUpAllLayouts) {
    PuzzleModel::Layouts layouts;
    for (int i = 0; i < 3; ++i) { // the last one was never reached
        layouts.push_back(makeLayout({{0, 0}, {10, 0}, {20, 0}, {30, 0}, {40, 0}, {50, 0}}));
    }
    LayoutModel& gold = *layouts[0];
    // Four of the six tiles are golden, so of the two pairs matched below in this layout only the
    // first counts as golden.
    gold.setGoal(std::make_unique<GoalTilesGoal>(
        gold, Tiles{gold.tiles()[0], gold.tiles()[1], gold.tiles()[2], gold.tiles()[3]}));
    LayoutModel& pictures = *layouts[1];
    UncoverImagesGoal::Images images;
    images.push_back(std::make_unique<UncoverImageModel>(0, 0, 14, 4, 0));
    images.push_back(std::make_unique<UncoverImageModel>(20, 0, 14, 4, 0));
    pictures.setGoal(std::make_unique<UncoverImagesGoal>(pictures, std::move(images)));
    const auto puzzle = std::make_shared<PuzzleModel>(std::move(layouts),
        std::make_unique<MovesConstraintModel>(30, ConstraintFreezeBoosterConfig()), PuzzleModel::MileStones());

    gold.changeSolvedStateOfPair(true, {gold.tiles()[0], gold.tiles()[1]});
    gold.changeSolvedStateOfPair(true, {gold.tiles()[4], gold.tiles()[5]});
    // With this pair three are matched in all, as matchedTiles counts pairs and not single tiles.
    // It frees one of the two pictures.
    pictures.changeSolvedStateOfPair(true, {pictures.tiles()[0], pictures.tiles()[1]});
    // 27 of 30 moves are left, so 3 were played; the time is counted in moves here.
    puzzle->constraint().setValue(27);
    GameScoreModel score({});
    // The fraction is cut off and not rounded, which gives 950.
    score.setScorePoints(950.9);

    const GameStatistics lost =
        readGameStatistics({GameEndModel::GAME_RETRY, puzzle, score}, LevelId::getLevelId(0, 4));
    EXPECT_FALSE(lost.won);
    EXPECT_EQ(lost.playedTime, 3);
    EXPECT_EQ(lost.gatheredPoints, 950);
    EXPECT_EQ(lost.matchedTiles, 3);
    EXPECT_EQ(lost.matchedGoldenTiles, 1);
    EXPECT_EQ(lost.freeAnimals, 1);
}

} // namespace
