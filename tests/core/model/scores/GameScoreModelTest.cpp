/*
 * Checks how points grow along a chain of solved pairs, when the flawless mode is announced, and
 * which items are granted as the score passes milestones. The scoring tests play short games
 * written as letters and compare the sums. The reward tests set the score directly; the reward
 * model follows it, looks at the game state and reports each grant through a delegate, which the
 * fixture writes down as text.
 */
#include "model/scores/GameScoreModel.h"
#include "model/game/GameStateModel.h"
#include "model/game/layout/TilePairVO.h"
#include "model/scores/GameScoreRewardModel.h"
#include "runtime/Random.h"

#include <gtest/gtest.h>

namespace {

// As the sums below show, a pair is worth 10, a gold pair 20 and a picture 50; a chain adds 5 for
// each earlier pair, up to five times the base.
const ScoringConfig SHIPPED{10, 20, 50, 5, 5, {}};

// P matches a pair, G one of gold tiles, W takes four tiles with the wand, i uncovers a picture, x is a mistake.
double pointsAfter(const std::string& moves, const ScoringConfig& config) {
    // Each game has its own model, so no chain is carried over from the one before.
    GameScoreModel score(config);
    TileModel plain(0, 1, {});
    TileModel gold(1, 2, {});
    gold.setTileBehavior(TileBehavior::GOAL);
    for (const char move : moves) {
        switch (move) {
        case 'P':
            score.onTilePairSolved({&plain, &plain});
            break;
        case 'G':
            score.onTilePairSolved({&gold, &gold});
            break;
        case 'W':
            // Four tiles are paid as two pairs.
            score.onTilesRemoved({&plain, &plain, &plain, &plain});
            break;
        case 'i':
            score.addGoalImageSolvedPoints();
            break;
        default:
            score.breakChain();
        }
    }
    return score.scorePoints();
}

TEST(GameScoreModel, PaysMoreForEveryPairOfAChain) {
    const std::pair<std::string, double> games[] = {
        {"P", 10}, {"PPP", 10 + 15 + 20}, {"PPxP", 10 + 15 + 10},
        {"PPPPPPPPPPP", 10 + 15 + 20 + 25 + 30 + 35 + 40 + 45 + 50 + 50 + 50}, // five times its base at most
        {"PGi", 10 + 25 + 50}, {"W", 10 + 10},
        {"PPPWP", 10 + 15 + 20 + 20 + 20 + 25}, // the wand is paid by the chain, but is no part of it
    };
    for (const auto& [moves, points] : games) {
        EXPECT_EQ(pointsAfter(moves, SHIPPED), points) << moves;
    }
}

TEST(GameScoreModel, TellsWhenAFlawlessChainBeginsAndEnds) {
    GameScoreModel score(SHIPPED);
    Disposable listener;
    std::string heard;
    score.flawlessModeDelegate.addFunction({listener.lifetime(), [&] { heard += "+"; }});
    score.flawlessBrokenDelegate.addFunction({listener.lifetime(), [&] { heard += "-"; }});
    TileModel tile(0, 1, {});
    // No chain has begun yet, so this must not be heard as an end.
    score.breakChain();
    // Three pairs at once start the mode, which is announced a single time.
    score.onTilePairsSolved({{&tile, &tile}, {&tile, &tile}, {&tile, &tile}});
    score.breakChain();
    EXPECT_EQ(heard, "+-");
    // The break also clears the last change, which would otherwise still show the points of the
    // three pairs.
    EXPECT_EQ(score.lastScoreChange(), 0);
}

class GameScoreRewardTest : public testing::Test {
protected:
    using Rewards = std::vector<ScoreProgressRewardVO>;

    static ScoreProgressRewardVO seconds(std::uint32_t extraTime, double weight) {
        return {InventoryItemType::TIME_EXTENDER, TimeExtenderPowerUpConfig{extraTime}, weight};
    }

    // Plays the scores and lists what was granted, with the seconds of time extenders.
    std::string play(std::initializer_list<double> scores) {
        // Each call returns only its own grants, while the score and the milestones already passed
        // carry over from call to call.
        _granted.clear();
        for (const double points : scores) {
            _score.setScorePoints(points);
        }
        return _granted;
    }

    void rewards_grantedHandler(InventoryItemType type, const std::optional<InventoryItemConfig>& config) {
        _granted += std::string(toString(type));
        // A grant may come without numbers; then only the name is written, as in "reshuffleBooster
        // ".
        if (const auto* time = config ? std::get_if<TimeExtenderPowerUpConfig>(&*config) : nullptr) {
            _granted += std::to_string(time->extraTime);
        }
        _granted += " ";
    }

    void SetUp() override {
        _rewards.progressRewardGrantedDelegate.addFunction(
            {_listener.lifetime(), [this](InventoryItemType type, const std::optional<InventoryItemConfig>& config) {
                 rewards_grantedHandler(type, config);
             }});
        _state.setGameState(GameStateType::RUNNING);
    }

    // The common list: 3 seconds with weight 0, which a draw can't choose, and 5 seconds with
    // weight 1. A draw thus gives 5 whatever the seed.
    ScoringConfig _config{10, 10, 50, 5, 5, {seconds(3, 0), seconds(5, 1)}};
    GameScoreModel _score{_config};
    GameStateModel _state;
    SeededRandom _random{1};
    // Takes the configuration, score, state and random source, so it has to be declared after all
    // four.
    GameScoreRewardModel _rewards{_config, _score, _state, _random};
    Disposable _listener;
    std::string _granted;
};

TEST_F(GameScoreRewardTest, GrantsOneItemForEachMilestoneOfARunningGame) {
    // A reward without numbers of its own.
    const Rewards own = {{InventoryItemType::TIME_EXTENDER, {}}};
    // The milestone at 600 has no rewards of its own and draws from the common list.
    _rewards.setScoreProgressRewardMileStones(
        {{300, own}, {600, {}}, {700, {{InventoryItemType::RESHUFFLE_BOOSTER, {}}}}});
    EXPECT_EQ(play({0, 250}), "");
    EXPECT_EQ(play({310}), "timeExtender3 "); // the numbers of the first such reward in the common list
    _state.setGameState(GameStateType::PAUSED);
    // The score passes 600 during the pause. The milestone is not lost but granted with the next
    // score of the running game.
    EXPECT_EQ(play({650}), "");
    _state.setGameState(GameStateType::RUNNING);
    // At 900 both 600 and 700 are passed, but only the first of them is granted; the booster for
    // 700 waits for the next change of score.
    EXPECT_EQ(play({900}), "timeExtender5 "); // one at a time, and never one without weight
    EXPECT_EQ(play({901, 5000}), "reshuffleBooster ");
    // Makes all milestones due again. The jump to 5000 passes three of them and grants the first.
    _rewards.reset();
    EXPECT_EQ(play({5000}), "timeExtender3 ");
}

TEST_F(GameScoreRewardTest, PassesOverMilestonesWithNothingToGrant) {
    // With an empty configuration there is no common list, so the milestone at 100 has nothing to
    // give. It must not block the one at 200.
    GameScoreRewardModel rewards({}, _score, _state, _random);
    int granted = 0;
    rewards.progressRewardGrantedDelegate.addFunction({_listener.lifetime(), [&] { ++granted; }});
    rewards.setScoreProgressRewardMileStones({{100, {}}, {200, {seconds(1, 1)}}});
    play({100, 200, 300});
    EXPECT_EQ(granted, 1);
}

} // namespace
