/*
 * Lets a player earn and collect rewards in a game that gets killed and started again, to find
 * rewards that are lost or paid twice. Collector tells perform() the change of Things that a step
 * should bring, together with the code that causes it, and owned() reads the actual state back
 * from the models. Both sides have to agree, so a step that changes coins, boosters, complete
 * quests, the chest or found treasures has to be announced with its exact numbers. The flags keep
 * a reward from being announced again while it is under way.
 */
#include "core/PlayersProgress.h"
#include "model/dailyreward/DailyRewardsModel.h"
#include "model/properties/PropertiesModel.h"
#include "model/quests/QuestsModel.h"
#include "model/treasureHunt/TreasureHuntModel.h"
#include "service/backend/BackendService.h"
#include "service/fb/FacebookService.h"
#include "service/network/NetworkState.h"
#include "support/KilledGame.h"
#include "util/Clock.h"

// For thousands of lives:
//     build/dev/tests/core_tests --gtest_filter='*KilledCollector.*' --gtest_repeat=50

namespace {

// The goal of 20 is the same for the three difficulties, so one game of that length completes the
// open quests together. They pay 3 coins, 4 coins and 2 boosters.
constexpr auto QUESTS = R"({"respawn": {"easy": 3600, "medium": 7200, "hard": 7200},
    "refresh": {"easy": 36000, "medium": 36000, "hard": 72000},
    "firstQuest": {"easy": {"name": "playTime", "params": {"x": 20}}, "medium": {"name": "playTime", "params": {"x": 20}},
        "hard": {"name": "playTime", "params": {"x": 20}}},
    "goals": [{"name": "playTime",
        "conditions": {"easy": {"areaToAmount": {"1": 20}}, "medium": {"areaToAmount": {"1": 20}}, "hard": {"areaToAmount": {"1": 20}}},
        "rewards": {"easy": {"type": "cash", "amount": 3}, "medium": {"type": "cash", "amount": 4},
            "hard": {"type": "inventoryItem", "key": "reshuffleBooster", "amount": 2}}}]})";
// There is a single prize, so that collectChest() can announce its 7 coins before the draw.
constexpr auto CHEST = R"({"wheelData": [{"type": "cash", "amount": 7, "freeWeight": 1}]})";
// The three treasures hold one booster each, and 0, 5 and 10 coins. reachedTreasures() counts on
// that one booster.
constexpr auto HUNT = R"({"status": 1, "minimumCompletedLevel": 0, "coolDownLengthInDays": 1, "rewards": [
    {"booster": "reshuffleBooster", "coin": 0}, {"booster": "reshuffleBooster", "coin": 5},
    {"booster": "reshuffleBooster", "coin": 10}],
    "locations": [{"areas": [1, 40], "levels": [1, 2, 4], "huntingLengthInHours": 30}]})";

// What the player owns, and what of it is still to come or has just come. Both change together.
struct Things {
    int coins, boosters;
    int waiting; // complete quests, and a chest that is won
    int found; // treasures of the running hunt

    bool operator==(const Things&) const = default;
    // Changes may be negative: {100, 0, 1, 0} and {3, 0, -1, 0} give {103, 0, 0, 0} when an easy
    // quest is collected.
    Things operator+(const Things& change) const {
        return {coins + change.coins, boosters + change.boosters, waiting + change.waiting, found + change.found};
    }
};

// Four numbers with spaces between them, which operator>> reads back in the same order. A new
// field has to be added to both.
std::ostream& operator<<(std::ostream& stream, const Things& things) {
    return stream << things.coins << " " << things.boosters << " " << things.waiting << " " << things.found;
}

std::istream& operator>>(std::istream& stream, Things& things) {
    return stream >> things.coins >> things.boosters >> things.waiting >> things.found;
}

// Plays now and then, with a clock that is another one at each start, and collects what he has earned.
class Collector : public KilledGame<Things> {
public:
    explicit Collector(int pipe) : KilledGame(pipe) {
        // Some day within 60 days, in milliseconds, so a later life may well begin at an earlier
        // time than the one before. It is set before the models get their configuration.
        _loop.time().setWallTime(1.7e12 + static_cast<double>(random(60)) * 86'400'000);
        _quests.init(1, parseJson(QUESTS));
        _chests.init(parseJson(CHEST));
        _hunt.init(parseJson(HUNT));
        // Only now may the next treasures be announced; until then those under way could still
        // look unearned and would be counted twice.
        _hunt.huntingRewardEarnedDelegate.addFunction({lifetime(), [this] { _isAwarding = false; }});
        _hunt.changedDelegate.addFunction<&Collector::hunt_changedHandler>(this);
    }

private:
    // The result has to stay below count, as it also serves as an index into DIFFICULTIES.
    static std::size_t random(std::size_t count) { return single<IRandom>().index(count); }

    bool ready() override {
        _quests.checkAvailability();
        return _things.ready() && _progress.levels.ready() && _quests.ready() && _chests.ready() && _hunt.ready();
    }

    Things owned() override {
        const auto quests = std::ranges::count_if(
            DIFFICULTIES, [this](QuestDifficulty difficulty) { return _quests.quest(difficulty)->isComplete(); });
        // A chest counts as one more thing that waits, so two complete quests and a chest give 3.
        const auto found = std::ranges::count_if(_hunt.getAllRewards(), &TreasureHuntReward::earned);
        return {static_cast<int>(_things.currency.amount()), static_cast<int>(_things.reshuffle.amount()),
            static_cast<int>(quests) + _chests.hasCollectibleReward(), static_cast<int>(found)};
    }

    void doSomething() override {
        // Treasures that are reached go before everything else, and while they are being awarded
        // nothing else is done. Otherwise another step could set them off without their having
        // been announced.
        if (const Things reached = reachedTreasures(); reached.found > 0) {
            if (!_isAwarding) {
                _isAwarding = true;
                // The comma operator calls checkHunting() and then returns nullptr, as there is no
                // action to hand over.
                perform(reached, [this] { return _hunt.checkHunting(), nullptr; });
            }
            return;
        }
        switch (random(6)) {
        case 0:
            playGame();
            break;
        case 1:
            collectQuest(DIFFICULTIES[random(3)]);
            break;
        case 2:
            winChest();
            break;
        case 3:
            collectChest();
            break;
        case 4:
            // Passing a level changes none of the Things by itself, so it isn't announced. It may
            // bring a treasure within reach, which the next call finds.
            if (!_progress.levels.maxPlayerLevel().passed()) {
                _progress.levels.maxPlayerLevel().playerHighScore().setHighScore(100, 1);
            }
            break;
        case 5:
            _hunt.checkHunting();
            // A jump of 29 hours at most is shorter than the hunt's 30, so no single jump skips a
            // whole hunt.
            _loop.advance(std::chrono::hours(random(30)));
            break;
        }
    }

    Things reachedTreasures() {
        Things reached{};
        const int level = _progress.levels.maxPlayerLevel().id().levelGlobalIndex();
        for (const TreasureHuntReward& reward : _hunt.getAllRewards()) {
            if (_hunt.status() == TreasureHuntStatus::HUNTING_IN_PROGRESS && !reward.earned &&
                reward.level <= level) {
                // The treasures are summed up, since one check awards them together: those with 0
                // and 5 coins make {5, 2, 0, 2}.
                reached = reached + Things{static_cast<int>(reward.coins), 1, 0, 1};
            }
        }
        return reached;
    }
    // Called before the end is stored, with the treasures of that hunt.
    void hunt_changedHandler() {
        if (_hunt.status() == TreasureHuntStatus::WAITING_NEXT_HUNT) {
            // With two treasures found the change is -2. There is nothing to do in the step,
            // because the model itself goes on to store the end.
            perform({0, 0, 0, -owned().found}, [] { return nullptr; });
        }
    }

    // Which completes every quest that is open. Each is stored by itself.
    void playGame() {
        _quests.checkAvailability();
        for (const QuestDifficulty difficulty : DIFFICULTIES) {
            const auto& quest = _quests.quest(difficulty);
            if (quest->isUnlocked() && !quest->isComplete()) {
                // Announced one by one and not as a single change of 3, since a kill may come when
                // only some of them are stored. The call below completes them.
                perform({0, 0, 1}, [] { return nullptr; });
            }
        }
        _things.tracking.endedGame.call({&LevelId::getLevelId(0, 0), true, 20, 0});
    }
    void collectQuest(QuestDifficulty difficulty) {
        // Refers to the member, not to a local copy, so the callback below can still clear it
        // after this method has returned.
        bool& isCollecting = _isCollecting[static_cast<int>(difficulty)];
        if (_quests.quest(difficulty)->isComplete() && !isCollecting) {
            const auto [item, amount] = _quests.quest(difficulty)->reward;
            const int value = static_cast<int>(amount);
            // A reward without an item is paid in coins. The easy quest gives {3, 0, -1} and the
            // hard one {0, 2, -1}.
            perform({item ? 0 : value, item ? value : 0, -1}, [&] {
                isCollecting = true;
                const auto storing = _quests.collectReward(difficulty);
                storing->triggerOnComplete(lifetime(), [&isCollecting] { isCollecting = false; });
                return storing;
            });
        }
    }

    // The server's answer got lost, and the next registration tells that it has counted.
    void winChest() {
        // exchange() runs only if no chest is waiting, so a chest left from an earlier life
        // doesn't use up this life's win.
        if (!_chests.hasCollectibleReward() && !std::exchange(_hasWonChest, true)) {
            perform({0, 0, 1}, [this] {
                // The order matters: a time that has just passed, followed by a much later one, is
                // what tells the model that a chest was won. 1e15 lies far beyond the clock of any
                // life.
                _chests.setNextWheelAvailableAt(Clock::time() - 1);
                _chests.setNextWheelAvailableAt(1e15);
                return nullptr;
            });
        }
    }
    void collectChest() {
        if (_chests.hasCollectibleReward() && !std::exchange(_isCollectingChest, true)) {
            perform({7, 0, -1}, [this] { return _chests.collectReward(); });
        }
    }

    static constexpr QuestDifficulty DIFFICULTIES[] = {
        QuestDifficulty::EASY, QuestDifficulty::MEDIUM, QuestDifficulty::HARD};

    // The models below are built from these things and from each other, so the order of the
    // members matters: what is used is declared first and destroyed last.
    PlayersThings _things;
    PlayersProgress _progress{_things, 40, 10};
    PropertiesModel _properties{_things.db};
    FacebookService _facebook;
    NetworkState _network;
    BackendService _backend{"https://server.test/", nullptr, _facebook, _network};
    QuestsModel _quests{_things.db, _things.tracking, _things.inventory, _progress.levels};
    DailyRewardsModel _chests{_things.db, _properties, _things.inventory, _backend};
    TreasureHuntModel _hunt{_things.db, _things.inventory, _progress.levels};
    bool _isAwarding = false;
    // Indexed by the number of the difficulty.
    bool _isCollecting[3] = {};
    bool _hasWonChest = false; // once in a life
    bool _isCollectingChest = false; // and it is collected once
};

class KilledCollector : public testing::TestWithParam<int> {};

// Begins with 100 coins and nothing else. The parameter isn't read; it only makes the test run
// twice.
TEST_P(KilledCollector, GetsEachRewardOnce) { Collector::killAgainAndAgain<Collector>({100, 0, 0, 0}, 25); }

INSTANTIATE_TEST_SUITE_P(Lives, KilledCollector, testing::Range(0, 2));

} // namespace
