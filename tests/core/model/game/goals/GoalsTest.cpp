#include "core/Board.h"
#include "model/game/goals/GoalTilesGoal.h"
#include "model/game/goals/SolveAllLayoutsGoal.h"
#include "model/game/goals/UncoverImagesGoal.h"
#include "model/game/goals/UncoverPercentTilesGoal.h"
#include "model/scores/GameScoreModel.h"

#include <gtest/gtest.h>

namespace {

// So many free pairs side by side.
std::unique_ptr<LayoutModel> makePairs(int count) {
    std::vector<TestTile> tiles;
    for (int i = 0; i < 2 * count; ++i) {
        tiles.push_back({10 * i, 0});
    }
    return makeLayout(tiles);
}

void solvePair(LayoutModel& layout, int tile1, int tile2) {
    layout.changeSolvedStateOfPair(true, {layout.tiles()[tile1], layout.tiles()[tile2]});
}

// Notes each announcement: p of progress, c of completion.
class GoalsTest : public testing::Test {
protected:
    void follow(AbstractGoal& goal) {
        goal.progressChangeDelegate.addFunction({_listener.lifetime(), [this] { _heard += 'p'; }});
        goal.completedDelegate.addFunction({_listener.lifetime(), [this] { _heard += 'c'; }});
    }

    Disposable _listener;
    std::string _heard;
};

TEST_F(GoalsTest, GoldTilesCountAlone) {
    const auto layout = makePairs(3);
    layout->setGoal(std::make_unique<GoalTilesGoal>(
        *layout, Tiles{layout->tiles()[1], layout->tiles()[2], layout->tiles()[3], layout->tiles()[4]}));
    follow(layout->goal());
    solvePair(*layout, 0, 5);
    EXPECT_EQ(_heard, "");
    solvePair(*layout, 1, 4);
    EXPECT_EQ(layout->goal().progress(), 2);
    solvePair(*layout, 2, 3);
    EXPECT_EQ(_heard, "ppc");
    EXPECT_TRUE(layout->goal().isObjectiveComplete());
}

TEST_F(GoalsTest, PicturesAreUncoveredWhenNothingOverlapsThem) {
    // The tile at 29 overlaps the picture, the one at 30 only touches it; the last lies on a lower layer.
    const auto layout = makeLayout({{17, 6, 1}, {29, 10, 2}, {30, 10, 1}, {60, 0, 1}, {20, 8, 0}, {70, 0}});
    UncoverImagesGoal::Images images;
    images.push_back(std::make_unique<UncoverImageModel>(17, 6, 13, 13, 1));
    images.push_back(std::make_unique<UncoverImageModel>(60, 0, 4, 4, 1));
    auto goal = std::make_unique<UncoverImagesGoal>(*layout, std::move(images));
    GameScoreModel score({});
    goal->setGameScoreModel(&score);
    layout->setGoal(std::move(goal));
    follow(layout->goal());

    solvePair(*layout, 0, 5);
    EXPECT_EQ(_heard, "");
    solvePair(*layout, 1, 3); // both at once
    EXPECT_EQ(_heard, "ppc");
    EXPECT_EQ(score.scorePoints(), 300);

    layout->reset();
    layout->goal().reset();
    EXPECT_EQ(layout->goal().progress(), 0);
    EXPECT_EQ(_heard, "ppcp");
}

TEST_F(GoalsTest, PercentagesAreCutTowardZero) {
    const struct {
        int pairs;
        int solved;
        int progress;
    } boards[] = {{72, 1, 1}, {72, 72, 100}, {5, 2, 40}, {5, 3, 60}, {20, 9, 44}};
    for (const auto& [pairs, solved, progress] : boards) {
        const auto layout = makePairs(pairs);
        const UncoverPercentTilesGoal goal(*layout, 50);
        layout->solveUnblockedPairs(solved);
        EXPECT_EQ(goal.progress(), progress);
        EXPECT_EQ(goal.isObjectiveComplete(), progress >= 50);
    }
}

TEST_F(GoalsTest, ALevelOfSeveralLayoutsWantsThemAll) {
    const auto first = makePairs(1);
    const auto second = makePairs(1);
    SolveAllLayoutsGoal goal({&first->goal(), &second->goal()});
    follow(goal);
    solvePair(*first, 0, 1);
    EXPECT_EQ(goal.progress(), 1);
    solvePair(*second, 0, 1);
    EXPECT_EQ(_heard, "ppc");
}

} // namespace
