/*
 * Drives the quests with games, boosters, a clock moved by hand and restarts, and compares them
 * mostly through the one line of text that quests() makes. start() builds the player, his progress
 * and the model, and openMap() then lets the quests become ready; restart() does both, so what is
 * seen after it comes from the database. Games reach the model only through the tracking
 * delegates, as play() does it. The tests of QuestsFactory need no model and work on the JSON
 * alone.
 */
#include "model/quests/QuestsModel.h"
#include "core/PlayersProgress.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"
#include "support/RunUntil.h"
#include "util/Clock.h"
#include "util/replaceFirst.h"

#include <gtest/gtest.h>

namespace {

// Each type stands for one difficulty, and a quest waits an hour and is open for ten.
constexpr auto QUESTS = R"({"respawn": {"easy": 3600, "medium": 3600, "hard": 3600},
    "refresh": {"easy": 36000, "medium": 36000, "hard": 36000},
    "firstQuest": {"easy": {"name": "playTime", "params": {"x": 20}}, "medium": {"name": "reshuffle", "params": {"x": 2}},
        "hard": {"name": "winLayouts", "params": {"x": 2, "y": 1, "z": 1}}},
    "goals": [
        {"name": "playTime", "conditions": {"easy": {"areaToAmount": {"1": 20}}}, "rewards": {"easy": {"type": "cash", "amount": 3}}},
        {"name": "flying", "conditions": {"easy": {"areaToAmount": {"1": 20}}}, "rewards": {"easy": {"type": "cash", "amount": 3}}},
        {"name": "freeAnimals", "conditions": {"easy": {"areaToAmount": {"1": 5, "2": 7}}}, "rewards": {"easy": {"type": "cash", "amount": 4}}},
        {"name": "reshuffle", "conditions": {"medium": {"areaToAmount": {"1": 2}}},
            "rewards": {"medium": {"type": "inventoryItem", "key": "reshuffleBooster", "amount": 1}}},
        {"name": "gatherPoints", "conditions": {"medium": {"areaToAmount": {"1": 900}, "areaToFirstArea": {"1": 1, "2": 2}}},
            "rewards": {"medium": {"type": "cash", "amount": 5}}},
        {"name": "winLayouts", "conditions": {"hard": {"areaToAmount": {"1": 2}, "areaToFirstArea": {"1": 1}}},
            "rewards": {"hard": {"type": "cash", "amount": 6}}},
        {"name": "matchTilesInArea", "conditions": {"hard": {"areaToAmount": {"1": 30}, "areaToFirstArea": {"1": 1, "2": 2}}},
            "rewards": {"hard": {"type": "cash", "amount": 7}}}]})";

constexpr auto EASY = QuestDifficulty::EASY;
constexpr auto MEDIUM = QuestDifficulty::MEDIUM;
constexpr auto HARD = QuestDifficulty::HARD;

class QuestsModelTest : public testing::Test {
protected:
    QuestsModelTest() {
        start();
        // Comes before the map is opened, so the first quests already meet a player with some
        // levels behind him.
        _progress->pass(4);
        openMap();
    }

    // Takes down in the reverse order of building, since the quests refer to the progress and the
    // things. It is a function of its own also because ASSERT_TRUE returns, which a constructor
    // doesn't allow.
    void start() {
        _quests.reset();
        _progress.reset();
        _things.reset();
        _things.emplace();
        _progress.emplace(*_things, someAreas());
        _quests =
            std::make_unique<QuestsModel>(_things->db, _things->tracking, _things->inventory, _progress->levels);
        _quests->init(5, parseJson(QUESTS));
        ASSERT_TRUE(runUntil([this] { return _things->ready() && _progress->levels.ready(); })) << _log.text();
    }
    // Three of four levels: in each the second has gold, and the third an animal. Only these two have a limit.
    static std::vector<AreaDefinition> someAreas() {
        constexpr LevelConstraintDefinition LIMIT{LevelConstraintType::MOVES, 30};
        std::vector<AreaDefinition> areas(3);
        for (int i = 0; i < 3; ++i) {
            // With four levels to an area, level j of area i has the global index 4 * i + j. So
            // gold is at 1, 5 and 9, and animals are at 2, 6 and 10, which the tests below use as
            // plain numbers.
            areas[i].levels = {{&LevelId::getLevelId(i, 0)},
                {&LevelId::getLevelId(i, 1), {LevelGoalType::MATCH_GOAL_TILES, 4}, LIMIT},
                {&LevelId::getLevelId(i, 2), {LevelGoalType::UNCOVER_IMAGES, 1}, LIMIT},
                {&LevelId::getLevelId(i, 3)}};
        }
        return areas;
    }
    void openMap() {
        _quests->checkAvailability();
        ASSERT_TRUE(runUntil([this] { return _quests->ready(); })) << _log.text();
    }
    void restart() {
        start();
        openMap();
    }

    bool collect(QuestDifficulty difficulty) { return finish(_quests->collectReward(difficulty))->success(); }
    // The level is a global index, so 0 to 3 belong to the first area. What isn't given counts as
    // 0.
    void play(int level, bool won, int time = 0, int points = 0, int pairs = 0) {
        _things->tracking.endedGame.call({LevelId::getLevelIdByLevelGlobalIndex(level), won, time, points, pairs});
    }

    // Like "playTime 20/20, reshuffle waits, winLayouts 1/2".
    std::string quests() const {
        std::string text;
        for (const auto difficulty : {EASY, MEDIUM, HARD}) {
            const auto& quest = _quests->quest(difficulty);
            text += (text.empty() ? "" : ", ") + std::string(toString(quest->type)) +
                    (quest->isUnlocked()
                            ? " " + std::to_string(quest->progress()) + "/" + std::to_string(quest->goal.parameterX)
                            : " waits");
        }
        return text;
    }

    RecordedLog _log;
    ManualLoop _loop;
    // The quests are declared last and so destroyed first, while what they refer to still exists.
    std::optional<PlayersThings> _things;
    std::optional<PlayersProgress> _progress;
    std::unique_ptr<QuestsModel> _quests;
};

TEST_F(QuestsModelTest, CountsWhatItsTextNames) {
    _loop.advance(1s);
    EXPECT_EQ(quests(), "playTime 0/20, reshuffle 0/2, winLayouts 0/2");
    EXPECT_TRUE(_quests->quest(EASY)->isNew);

    // A lost game adds its 12 to the play time but no win. The next one has a negative time, which
    // must not take anything away.
    play(1, false, 12);
    play(1, true, -5);
    // The same level won again, which winLayouts doesn't count twice. With level 5 outside the
    // first area, one win of two remains.
    play(1, true);
    play(5, true); // of another area
    _things->tracking.usedPowerupOrBooster.call(InventoryItemType::RESHUFFLE_BOOSTER);
    // A different booster, so reshuffle stays at 1.
    _things->tracking.usedPowerupOrBooster.call(InventoryItemType::AUTO_SOLVE_BOOSTER);
    EXPECT_EQ(quests(), "playTime 12/20, reshuffle 1/2, winLayouts 1/2");

    restart();
    EXPECT_EQ(quests(), "playTime 12/20, reshuffle 1/2, winLayouts 1/2");
}

TEST_F(QuestsModelTest, CountsEveryType) {
    for (const std::string_view type : enumNames<QuestType>) {
        const Quest before = *_quests->quest(EASY);
        // Takes over the times of the present quest, so that it is open, and asks for 1000, so
        // that it can't be completed by what follows.
        const Quest quest{*enumByName<QuestType>(type), EASY, before.unlockAt, before.expiresAt, {1000, 1, 1}, {}};
        // Written past the model, which takes notice of it only by the restart.
        finish(_things->db.perform({_things->db.quests.updateQuest(quest)}));
        restart();
        _loop.advance(1s);
        ASSERT_EQ(_quests->quest(EASY)->progress(), 0);
        // Every amount is 1 and none is 0, so that whichever of them a type counts, it finds
        // something. A new type that listens to something else needs its event added here.
        _things->tracking.endedGame.call({LevelId::getLevelIdByLevelGlobalIndex(0), true, 1, 1, 1, 1, 1});
        _things->tracking.usedPowerupOrBooster.call(InventoryItemType::RESHUFFLE_BOOSTER);
        _things->tracking.sendGifts.call(1);
        _things->tracking.sendInvites.call(1);
        EXPECT_GT(_quests->quest(EASY)->progress(), 0) << type;
    }
}

TEST_F(QuestsModelTest, LeadsToALevelThatCounts) {
    _loop.advance(1s);
    // Both the chosen level and the result are global indexes.
    const auto levelFor = [this](QuestDifficulty difficulty, int chosen) {
        const LevelId& level = *LevelId::getLevelIdByLevelGlobalIndex(chosen);
        return _quests->levelFor(*_quests->quest(difficulty), level).id().levelGlobalIndex();
    };
    _progress->pass(6);
    EXPECT_EQ(levelFor(EASY, 6), 6);
    // Level 6 is in the second area, so the search goes back to 3, the last level of the first.
    EXPECT_EQ(levelFor(HARD, 6), 3) << "it counts in the first area only";
    play(3, true);
    EXPECT_EQ(levelFor(HARD, 6), 2) << "and each level once";
    // Level 1 has not been won yet and counts itself, so it is kept.
    EXPECT_EQ(levelFor(HARD, 1), 1);
}

TEST_F(QuestsModelTest, LeadsToALevelThatHasWhatTheQuestAsksFor) {
    _progress->pass(7);
    // The chosen level stays if it suits, otherwise the nearest suitable one before it is
    // expected. From 7 that is 5 for gold and 6 for animals. Play time also leaves 7, which has no
    // limit, for 6, which has one, while reshuffling is possible anywhere.
    const struct {
        QuestType type;
        int chosen;
        int expected;
    } cases[] = {
        {QuestType::MATCH_GOLDEN_TILES, 7, 5},
        {QuestType::MATCH_GOLDEN_TILES, 1, 1},
        {QuestType::FREE_ANIMALS, 7, 6},
        {QuestType::PLAY_TIME, 7, 6},
        {QuestType::RESHUFFLE, 7, 7},
    };
    for (const auto& [type, chosen, expected] : cases) {
        const Quest quest{type, EASY, 0, 0, {5}, {}};
        const LevelModel& level = _quests->levelFor(quest, *LevelId::getLevelIdByLevelGlobalIndex(chosen));
        EXPECT_EQ(level.id().levelGlobalIndex(), expected) << toString(type);
    }
}

TEST_F(QuestsModelTest, PaysOnceAndWaitsForTheNextQuest) {
    _loop.advance(1s);
    EXPECT_FALSE(collect(EASY)) << "not complete";
    // Completes the easy quest and is also the first win for the hard one, hence its 1/2 below.
    play(0, true, 20);
    const auto coins = _things->currency.amount();
    // Not waited for yet, so that the second attempt comes while the first is still being stored.
    // It must fail, and the 3 coins must arrive once.
    const auto first = _quests->collectReward(EASY);
    EXPECT_FALSE(collect(EASY)) << "under way";
    finish(first);
    EXPECT_EQ(_things->currency.amount(), coins + 3);
    EXPECT_EQ(quests(), "freeAnimals waits, reshuffle 0/2, winLayouts 1/2");

    restart();
    EXPECT_EQ(_things->currency.amount(), coins + 3);
    EXPECT_FALSE(_quests->quest(EASY)->isNew);
    // The successor waits for the 3600 seconds of "respawn"; the second step goes a little beyond
    // them.
    _loop.advance(1h);
    _loop.advance(200ms);
    EXPECT_EQ(quests(), "freeAnimals 0/5, reshuffle 0/2, winLayouts 1/2");
    EXPECT_TRUE(_quests->quest(EASY)->isNew);
}

TEST_F(QuestsModelTest, ReplacesWhatHasExpiredAndKeepsWhatIsComplete) {
    _loop.advance(1s);
    play(0, true, 20);
    // The 36000 seconds of "refresh" are over. The two unfinished quests give way to other kinds,
    // but the complete one stays and can still be collected.
    _loop.advance(10h);
    EXPECT_EQ(quests(), "playTime 20/20, gatherPoints waits, matchTilesInArea waits");
    EXPECT_TRUE(collect(EASY));

    // A day later the waiting ones are somewhere in their rhythm, and none waits longer than an hour.
    _loop.advance(24h);
    for (const auto difficulty : {EASY, MEDIUM, HARD}) {
        const Quest& quest = *_quests->quest(difficulty);
        EXPECT_LE(quest.unlockAt, Clock::time() + 3'600'000) << quest.toString();
        EXPECT_GT(quest.expiresAt, Clock::time()) << quest.toString();
    }
}

TEST_F(QuestsModelTest, RepeatsAKindOnlyWhenNoOtherFits) {
    const QuestsFactory factory(parseJson(QUESTS));
    const Quest old{QuestType::PLAY_TIME, EASY, 0, 0, {20}, {}};
    for (int i = 0; i < 20; ++i) { // each draws anew
        // Both kinds are given as taken, so neither is free. The finished one is still avoided, as
        // repeating it would be worse than sharing a kind with another slot.
        const auto next = factory.makeSuccessor(old, 1, {QuestType::PLAY_TIME, QuestType::FREE_ANIMALS});
        EXPECT_EQ(next->type, QuestType::FREE_ANIMALS) << "though another slot has it, too";
    }
}

// Nobody could finish it.
TEST_F(QuestsModelTest, RefusesAQuestThatCountsNowhere) {
    const std::string areas = R"("areaToFirstArea": {"1": 1}})";
    const std::string first = R"("y": 1, "z": 1)";
    // Two ways to spoil the goal winLayouts and two to spoil the first hard quest, each by a
    // misspelled key or a wrong number. The sound text has to be found first in the entry meant:
    // gatherPoints also begins with "1": 1, but goes on with a second pair and so doesn't match.
    for (const auto& [sound, broken] : std::initializer_list<std::pair<std::string, std::string>>{
             {areas, R"("areaToFirsArea": {"1": 1}})"}, {areas, R"("areaToFirstArea": {"1": 2}})"},
             {first, R"("Y": 1, "z": 1)"}, {first, R"("y": 2, "z": 1)"}}) {
        std::string file = QUESTS;
        ASSERT_TRUE(replaceFirst(file, sound, broken));
        _log.clear();
        const QuestsFactory factory(parseJson(file));
        EXPECT_EQ(_log.count("Broken quest winLayouts hard") + _log.count("No first quest"), 1u) << broken;
        // A spoiled goal leaves the first quest intact, while a spoiled first quest leaves none
        // for this difficulty.
        EXPECT_EQ(factory.makeFirstQuest(HARD).has_value(), sound == areas);
    }
}

TEST_F(QuestsModelTest, RecoversFromDamagedRowsAndAWrongClock) {
    _loop.advance(1s);
    play(0, true, 12);
    Quest far = *_quests->quest(HARD);
    // 1e12 milliseconds are more than 31 years, as if the quest had been stored under a clock far
    // ahead.
    far.unlockAt += 1e12;
    far.expiresAt += 1e12;
    // Three kinds of damage: a goal that is no JSON for the medium quest, a hard quest far in the
    // future, and a row for a difficulty that doesn't exist.
    _things->db.perform({{"UPDATE quests SET goal = '{' WHERE difficulty = 1"}, _things->db.quests.updateQuest(far),
        {"INSERT INTO quests (difficulty, type) VALUES (7, 'winLayouts')"}});
    restart();
    _loop.advance(1s);
    // The sound easy quest keeps its progress, the medium one begins again, and the hard one
    // waits.
    EXPECT_EQ(quests(), "playTime 12/20, reshuffle 0/2, winLayouts waits");
    _loop.advance(1h);
    _loop.advance(200ms);
    // The wait was cut to an hour at most, and the win from before the damage still counts.
    EXPECT_EQ(quests(), "playTime 12/20, reshuffle 0/2, winLayouts 1/2");
}

} // namespace
