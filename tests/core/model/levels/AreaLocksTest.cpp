#include "core/PlayersProgress.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"
#include "support/RunUntil.h"
#include "util/Clock.h"

#include <cmath>
#include <gtest/gtest.h>

namespace {

// Three areas of two levels. The second one opens after a minute, for coins or with three friends, the third one only
// for coins.
std::vector<AreaDefinition> someAreas() {
    return readLevelDefinitions(parseJson(R"({"areas": [
        {"index": 0, "levels": [{"index": 0, "goal": {}, "starsPoints": {}}, {"index": 1, "goal": {}, "starsPoints": {},
            "constraint": {"type": "time", "value": 55}}]},
        {"index": 1, "levels": [{"index": 0, "goal": {}, "starsPoints": {}}, {"index": 1, "goal": {}, "starsPoints": {}}],
            "unlockRequirements": {"type": "areaUnlock", "requiredFriends": 3, "costs": [60, 40, 20], "unlockAfter": 60}},
        {"index": 2, "levels": [{"index": 0, "goal": {}, "starsPoints": {}}],
            "unlockRequirements": {"type": "areaUnlock", "costs": [30]}}]})"));
}

class AreaLocksTest : public testing::Test, public Disposable {
protected:
    AreaLocksTest() { start(); }

    void start() {
        _progress.reset();
        _things.reset();
        _things.emplace();
        _progress.emplace(*_things, someAreas(), GameConfig{.timeConstraintMultiplier = 1.2});
        ASSERT_TRUE(runUntil([this] { return _things->ready() && _progress->levels.ready(); })) << _log.text();
    }

    static bool finish(const std::shared_ptr<AbstractAction>& action) { return ::finish(action)->success(); }

    AreaModel& area(int index) { return *_progress->levels.getArea(index); }
    AreaLockModel& lock(int areaIndex = 1) { return *area(areaIndex).lock(); }

    std::string state(int areaIndex = 1) {
        const AreaLockModel& it = lock(areaIndex);
        if (it.unlocked()) {
            return "open by " + std::string(it.unlockedWith() ? toString(*it.unlockedWith()) : "the first level");
        }
        const auto way = it.canBeUnlockedWith();
        return way ? "ready by " + std::string(toString(*way)) : it.active() ? "waiting" : "inactive";
    }

    RecordedLog _log;
    ManualLoop _loop;
    std::optional<PlayersThings> _things;
    std::optional<PlayersProgress> _progress;
};

TEST_F(AreaLocksTest, LevelsKeepTheBestOfEachAndLeadOn) {
    LevelsModel& levels = _progress->levels;
    PlayerHighScoreModel& score = levels.firstLevel().playerHighScore();
    int changes = 0;
    score.changedDelegate.addFunction({lifetime(), [&] { ++changes; }});
    score.setHighScore(1000, 3);
    score.setHighScore(900, 2);
    score.setHighScore(1200, 2);
    EXPECT_EQ(changes, 2);
    EXPECT_EQ(area(0).lastLevel().constraint().value, 66u);
    EXPECT_EQ(levels.maxPlayerLevel().id().levelGlobalIndex(), 1);
    levels.lastAvailableLevel().playerHighScore().setHighScore(5, 1); // the newest level stops at the gap
    EXPECT_EQ(levels.maxPlayerLevel().id().levelGlobalIndex(), 1);
    EXPECT_FALSE(area(1).active());
    EXPECT_TRUE(area(2).active()) << "he has been there on another device";

    start();
    EXPECT_EQ(_progress->levels.firstLevel().playerHighScore().points(), 1200u);
    EXPECT_EQ(_progress->levels.firstLevel().playerHighScore().stars(), 3u);
    _progress->pass(4);
    EXPECT_EQ(&_progress->levels.maxPlayerLevel(), &_progress->levels.lastAvailableLevel());
    EXPECT_EQ(_progress->levels.getNextLevel(area(0).lastLevel()), &area(1).firstLevel());
    EXPECT_EQ(_progress->levels.getNextLevel(area(2).lastLevel()), nullptr);
}

TEST_F(AreaLocksTest, OpenByThemselvesAfterTheirTimeAlsoWhileTheGameIsClosed) {
    EXPECT_EQ(state(), "inactive");
    EXPECT_TRUE(std::isinf(*lock().unlockForFreeAt()));
    _progress->pass(2);
    EXPECT_TRUE(area(1).active());
    EXPECT_EQ(state(), "waiting");
    finish(_things->db.perform({}));

    start();
    EXPECT_EQ(state(), "waiting");
    EXPECT_NEAR(*lock().unlockForFreeAt() - Clock::time(), 60'000, 1000);
    std::string told;
    lock().changedDelegate.addFunction({lifetime(), [&] { told += state() + "; "; }});
    _loop.advance(61s);
    EXPECT_EQ(told, "ready by unlock_by_time; ");

    start(); // it isn't open before he has opened it
    EXPECT_EQ(state(), "ready by unlock_by_time");
    EXPECT_TRUE(finish(lock().unlock()));
    start();
    EXPECT_EQ(state(), "open by unlock_by_time");
}

TEST_F(AreaLocksTest, WaitNoLongerWhenTheClockWasWrong) {
    const double now = Clock::time();
    const auto wait = [this] { return *lock().unlockForFreeAt() - Clock::time(); };
    Clock::setTime(now + 1e10);
    _progress->pass(2);
    Clock::setTime(now); // as the server tells
    EXPECT_NEAR(wait(), 60'000, 2000);

    Clock::setTime(now + 1e10);
    finish(_things->socialActions.startSocialAction(_things->socialActions.getSocialAction("areaUnlock", "3")));
    _progress.reset(); // the clock is put right while the game is closed
    Clock::setTime(0);
    start();
    EXPECT_NEAR(wait(), 60'000, 2000);
}

TEST_F(AreaLocksTest, AreBoughtOnceTogetherWithTheirPrice) {
    EXPECT_FALSE(finish(lock().unlock()));
    _progress->pass(2);
    _progress->locks.setFriendsWhoHelped({{1, {"Ann"}}});
    const auto purchase = lock().purchaseUnlock();
    EXPECT_FALSE(finish(lock().purchaseUnlock())) << "one is being stored";
    EXPECT_TRUE(finish(purchase));
    EXPECT_EQ(_things->currency.amount(), 60u);
    EXPECT_EQ(_things->socialActions.getSocialAction("areaUnlock", "3").purchasedCount, 2u);
    start();
    EXPECT_EQ(state(), "ready by unlock_by_purchase");
    EXPECT_FALSE(finish(lock().purchaseUnlock()));
    EXPECT_TRUE(finish(lock().unlock()));

    _progress->pass(4);
    EXPECT_EQ(state(2), "waiting");
    EXPECT_FALSE(lock(2).unlockForFreeAt());
    EXPECT_TRUE(finish(lock(2).purchaseUnlock())) << "a lock that needs no friends can be bought, too";
    start();
    EXPECT_EQ(state(1), "open by unlock_by_purchase");
    EXPECT_EQ(state(2), "ready by unlock_by_purchase");
    EXPECT_EQ(_things->currency.amount(), 30u);
}

TEST_F(AreaLocksTest, OpenWithTheHelpOfFriends) {
    _progress->pass(2);
    const std::vector<std::string> friends{"Ann", "Ben", "Cem", "Dan"};
    const std::pair<std::size_t, std::uint32_t> prices[] = {{0, 60}, {1, 40}, {2, 20}, {3, 20}, {4, 20}};
    for (const auto& [count, price] : prices) {
        _progress->locks.setFriendsWhoHelped({{1, {friends.begin(), friends.begin() + count}}});
        EXPECT_EQ(lock().unlockPrice(), price);
        EXPECT_EQ(state(), count < 3 ? "waiting" : "ready by unlock_by_friends");
    }
    lock().unlock();
    EXPECT_EQ(state(), "open by unlock_by_friends");
}

TEST_F(AreaLocksTest, TellWhatIsStoredWhenTheDiskIsFull) {
    _progress->pass(2);
    finish(_things->db.perform({{"PRAGMA max_page_count = 1"}}));
    while (finish(_things->currency.update(1, false))) {
    }
    const auto coins = _things->currency.amount();
    EXPECT_FALSE(finish(lock().purchaseUnlock()));
    runUntil([&] { return state() == "waiting"; });
    EXPECT_EQ(state(), "waiting");
    EXPECT_EQ(_things->currency.amount(), coins);
}

} // namespace
