/*
 * Passes levels, moves the clock and checks what a treasure hunt announces and pays. Both handlers
 * append words to one string, which openMap() returns and empties, so each expectation covers what
 * happened since the last one. A restart by start() builds the database, the progress and the hunt
 * anew from what was stored, which shows whether a reward would be paid twice.
 */
#include "model/treasureHunt/TreasureHuntModel.h"
#include "core/PlayersProgress.h"
#include "service/db/DBAction.h"
#include "support/FullDisk.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"
#include "support/RunUntil.h"
#include "util/Clock.h"

#include <gtest/gtest.h>

namespace {

// The levels count from the last one passed when the hunt begins: after level 2 the numbers 1, 2
// and 4 put treasures at 3, 4 and 6. The rewards go in the same order, with 0, 5 and 10 coins.
constexpr auto HUNT = R"({"status": 1, "minimumCompletedLevel": 2, "coolDownLengthInDays": 7, "rewards": [
    {"booster": "reshuffleBooster", "coin": 0}, {"booster": "reshuffleBooster", "coin": 5},
    {"booster": "autoSolveBooster", "coin": 10}], "locations": [{"areas": [1], "levels": [1, 2, 4],
    "huntingLengthInHours": 10}]})";

class TreasureHuntModelTest : public testing::Test, public Disposable {
protected:
    TreasureHuntModelTest() { start(); }

    void start() {
        // The hunt uses the progress and the things, and the progress uses the things, so they go
        // in this order.
        _hunt.reset();
        _progress.reset();
        _things.reset();
        _things.emplace();
        _progress.emplace(*_things, 1, 12);
        _hunt = std::make_unique<TreasureHuntModel>(_things->db, _things->inventory, _progress->levels);
        _hunt->init(parseJson(HUNT));
        _hunt->huntingRewardEarnedDelegate.addFunction<&TreasureHuntModelTest::earnedHandler>(this);
        _hunt->changedDelegate.addFunction<&TreasureHuntModelTest::changedHandler>(this);
        ASSERT_TRUE(runUntil([this] { return _things->ready() && _progress->levels.ready() && _hunt->ready(); }));
    }
    void earnedHandler(const TreasureHuntReward& reward) { _told += std::to_string(reward.level) + " "; }
    void changedHandler() {
        const auto status = _hunt->status();
        _told += status == TreasureHuntStatus::HUNTING_IN_PROGRESS ? "begins "
                 : status == TreasureHuntStatus::DISABLED          ? "none "
                 : _hunt->isHuntingSuccessful()                    ? "won "
                                                                   : "lost ";
        _told += status == TreasureHuntStatus::WAITING_NEXT_HUNT && !_hunt->hasNextHunt() ? "(the last) " : "";
    }

    // What the hunt has told until all that it pays is stored.
    std::string openMap() {
        _hunt->checkHunting();
        // This query stands behind the writes of the payments, so they are done when it is
        // answered.
        finish(_things->db.perform({{"SELECT 1"}})); // the database answers in turn
        return std::exchange(_told, {});
    }

    std::string _told;
    RecordedLog _log;
    ManualLoop _loop;
    std::optional<PlayersThings> _things;
    std::optional<PlayersProgress> _progress;
    std::unique_ptr<TreasureHuntModel> _hunt;
};

TEST_F(TreasureHuntModelTest, PaysForWhatIsReachedAndPauses) {
    _progress->pass(1);
    EXPECT_EQ(openMap(), "") << "too early";
    _progress->pass(2);
    EXPECT_EQ(openMap(), "begins ");
    // The treasure of level 3 moves to level 4, where another one lies already. That is why level
    // 4 is told twice below.
    EXPECT_FALSE(_hunt->chestAvailabilityForLevel(3, true)) << "it moves off a level that can't take it";
    EXPECT_TRUE(_hunt->chestAvailabilityForLevel(4, false));

    _progress->pass(4); // two treasures lie there by now
    const auto coins = _things->currency.amount();
    // Starts the payment without waiting for it. openMap() then checks a second time while it may
    // still run, and each treasure must be told only once.
    _hunt->checkHunting();
    _hunt->chestAvailabilityForLevel(4, true); // they stay where they are while they are paid
    EXPECT_EQ(openMap(), "4 4 ");
    EXPECT_EQ(_things->currency.amount(), coins + 5);
    start();
    EXPECT_EQ(openMap(), "");
    EXPECT_EQ(_things->reshuffle.amount(), 2u);

    _progress->pass(6);
    EXPECT_EQ(openMap(), "6 won ");
    EXPECT_EQ(_things->currency.amount(), coins + 15);
    // The pause lasts 7 days: 6 are too few, and 25 hours more are enough.
    _loop.advance(6 * 24h);
    EXPECT_EQ(openMap(), "");
    _loop.advance(25h);
    EXPECT_EQ(openMap(), "begins ");
}

TEST_F(TreasureHuntModelTest, AwardsWhatWasReachedBeforeTheTimeEnds) {
    _progress->pass(2);
    EXPECT_EQ(openMap(), "begins ");
    _progress->pass(3);
    _loop.advance(1ms); // and is stored
    {
        const FullDisk disk;
        // The hunt lasts 10 hours and ends here while nothing can be stored. The failed payment
        // must be tried again at intervals and not at each turn, or the log would fill with
        // errors.
        _loop.advance(11h);
        _log.clear();
        _loop.wait(2min);
        EXPECT_LE(_log.count("ERROR"), 10u) << _log.text();
    }
    _loop.wait(61s); // until the next attempt
    EXPECT_EQ(std::exchange(_told, {}), "3 lost ");
    EXPECT_EQ(_things->reshuffle.amount(), 1u);
}

TEST_F(TreasureHuntModelTest, PausesNoLongerWhenTheClockWasWrong) {
    _progress->pass(2);
    EXPECT_EQ(openMap(), "begins ");
    // This is about 115 days ahead in milliseconds, so the hunt ends and the pause is counted from
    // a wrong date.
    Clock::setTime(Clock::time() + 1e10);
    EXPECT_EQ(openMap(), "lost ");
    Clock::setTime(0);
    std::string told;
    // One hunt begins within eight days instead of after months. It begins on the last day, for an
    // earlier one would have told "lost" a day later, being over after 10 hours.
    for (int day = 0; day < 8; ++day) {
        start();
        told += openMap();
        _loop.advance(24h);
    }
    EXPECT_EQ(told, "begins ");
}

// Here one of an older file, which tells only its end.
TEST_F(TreasureHuntModelTest, EndsWhenTheClockWasAheadAtItsStart) {
    constexpr double HOUR = 3'600'000;
    const double now = Clock::time();
    Clock::setTime(now + 3 * HOUR);
    _progress->pass(2);
    EXPECT_EQ(openMap(), "begins ");
    finish(_things->db.perform({{"UPDATE treasureHunt SET startTimestamp = -1"}}));
    start();
    EXPECT_EQ(openMap(), "");
    // The stored end is now 13 hours away, 3 from the wrong clock and 10 from the hunt. No hunt
    // lasts that long, so it ends at once.
    Clock::setTime(now);
    EXPECT_EQ(openMap(), "lost ");
}

TEST_F(TreasureHuntModelTest, AnnouncesNoneThatTheMapCantHold) {
    _progress->pass(2);
    EXPECT_EQ(openMap(), "begins ");
    // All three treasures are passed in one go and are paid in the order of their levels before
    // the end is told.
    _progress->pass(8);
    EXPECT_EQ(openMap(), "3 4 6 won (the last) none ");
    start();
    EXPECT_EQ(openMap(), "none ");
}

} // namespace
