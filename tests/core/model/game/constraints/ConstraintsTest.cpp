#include "core/GameClock.h"
#include "model/game/constraints/MovesConstraintModel.h"
#include "model/game/constraints/NoneConstraintModel.h"
#include "model/game/constraints/TimeConstraintModel.h"

#include <gtest/gtest.h>

namespace {

// Notes every announcement: v23 a value, e an extension, f a change of the freeze, ! the end of the time.
class Announcements : public Disposable {
public:
    explicit Announcements(AbstractConstraintModel& constraint) {
        constraint.constraintChangeDelegate.addFunction({lifetime(),
            [this](const AbstractConstraintModel& c) { _text += "v" + std::to_string(c.value()) + " "; }});
        constraint.constraintExtendDelegate.addFunction({lifetime(), [this] { _text += "e "; }});
        constraint.frozenStateChangedDelegate.addFunction({lifetime(), [this] { _text += "f "; }});
        constraint.timeFinishedDelegate.addFunction({lifetime(), [this] { _text += "! "; }});
    }

    std::string take() { return std::exchange(_text, {}); }

private:
    std::string _text;
};

TEST(MovesConstraintModel, TakesAMoveForEveryPairUnlessFrozen) {
    MovesConstraintModel moves(10, {});
    Announcements announcements(moves);
    moves.onTilePairSolved();
    EXPECT_EQ(announcements.take(), "v9 ");

    moves.freeze();
    moves.onTilePairSolved();
    TileModel tile(0, 1, {});
    moves.onTilesRemoved({&tile, &tile, &tile, &tile}); // however many
    moves.onTilesRemoved({});
    EXPECT_EQ(moves.frozenMoves(), 2);
    EXPECT_EQ(announcements.take(), "f f f ");
    moves.onTilePairSolved(); // the pair that ends the freeze is free too
    EXPECT_EQ(announcements.take(), "f f ");
    moves.onTilePairSolved();
    EXPECT_EQ(announcements.take(), "v8 ");

    const ConstraintFreezeBoosterConfig shortFreeze{1, 1};
    moves.freeze(true, &shortFreeze);
    moves.onTilePairSolved();
    EXPECT_FALSE(moves.frozen());
    EXPECT_EQ(moves.value(), 8);
}

TEST(MovesConstraintModel, IsFinishedAtZeroUntilExtendedOrReset) {
    MovesConstraintModel moves(1, {});
    moves.onTilePairSolved();
    EXPECT_TRUE(moves.isConstraintFinished());
    Announcements announcements(moves);
    moves.extend(3);
    EXPECT_EQ(announcements.take(), "e v3 ");
    EXPECT_FALSE(moves.isConstraintFinished());
    moves.freeze();
    moves.reset();
    EXPECT_FALSE(moves.frozen());
    EXPECT_EQ(moves.value(), 1);
}

TEST(NoneConstraintModel, NeverEndsAndNeverFreezes) {
    NoneConstraintModel none;
    none.freeze();
    none.onTilePairSolved();
    EXPECT_FALSE(none.frozen());
    EXPECT_FALSE(none.isConstraintFinished());
}

class TimeConstraintTest : public testing::Test {
protected:
    GameClock _clock;
    TimeConstraintModel _limit{30, {}, _clock.timers};
    Announcements _announcements{_limit};
};

TEST_F(TimeConstraintTest, CountsWholeSecondsAlsoWhenTicksComeLate) {
    _clock.advance(5000);
    EXPECT_EQ(_limit.value(), 30); // not started yet
    _limit.startTimer();
    _clock.advance(999);
    EXPECT_EQ(_limit.value(), 30);
    _clock.advance(1);
    EXPECT_EQ(_limit.value(), 29);
    _clock.advance(3500);
    EXPECT_EQ(_limit.value(), 26);
    _clock.advance(500);
    EXPECT_EQ(_limit.value(), 25);
    _clock.time.setWallTime(0); // the device's clock does not matter
    _clock.advance(1000);
    EXPECT_EQ(_limit.value(), 24);
    _clock.advance(3'600'000); // the machine has slept
    EXPECT_EQ(_limit.value(), 24);
    _clock.advance(1000);
    EXPECT_EQ(_limit.value(), 23);
}

TEST_F(TimeConstraintTest, ForgetsTheBeginningOfASecondWhenStopped) {
    _limit.startTimer();
    _clock.advance(1900);
    _limit.stopTimer();
    _clock.advance(10000);
    _limit.startTimer();
    _clock.advance(999);
    EXPECT_EQ(_limit.value(), 29);
}

TEST_F(TimeConstraintTest, StandsStillWhileFrozenAndGoesOnUnlessStopped) {
    _limit.startTimer();
    _limit.freeze();
    _clock.advance(10000);
    EXPECT_EQ(_limit.value(), 30);
    _limit.stopTimer();
    for (int pair = 0; pair < 3; ++pair) {
        _limit.onTilePairSolved();
    }
    EXPECT_FALSE(_limit.frozen());
    _clock.advance(10000); // thawed during a pause
    EXPECT_EQ(_limit.value(), 30);
    _limit.startTimer();
    _clock.advance(2000);
    EXPECT_EQ(_limit.value(), 28);
}

TEST_F(TimeConstraintTest, EndsOnceAtZero) {
    _limit.setValue(2);
    _limit.startTimer();
    _announcements.take();
    _clock.advance(3200);
    _clock.advance(5000);
    EXPECT_EQ(_announcements.take(), "v-1 v0 ! ");
    _limit.extend(5);
    _clock.advance(2000);
    EXPECT_EQ(_limit.value(), 5); // whoever extends it starts it
}

} // namespace
