/*
 * Asks for the tutorials due at a moment, by the player's situation and by what he has seen. The
 * model is built from the JSON above the fixture and from checkpoints that load later, so start()
 * turns the loop until they are there. Calling start() again within a test plays a restart, which
 * keeps what was stored and forgets the rest.
 */
#include "model/tutorials/TutorialsModel.h"

#include "core/PlayersThings.h"
#include "support/RecordedLog.h"
#include "support/RunUntil.h"

#include <gtest/gtest.h>

namespace {

// Each comes at the same moment under other conditions.
constexpr auto TUTORIALS = R"({"tutorials": {
    "levels3to5": {"steps": [{"type": "empty"}], "triggers": [{"triggerType": "shown",
        "conditions": [{"conditionType": "puzzleLevelNumber", "minNumber": 3, "maxNumber": 5}]}]},
    "newToLevel7": {"steps": [{"type": "empty"}], "triggers": [{"triggerType": "shown", "conditions": [
        {"conditionType": "puzzleLevelNumber", "equalsNumber": 7},
        {"conditionType": "playerLevelNumber", "maxNumber": 7}]}]},
    "secondLayout": {"steps": [{"type": "empty"}], "triggers": [{"triggerType": "won"}, {"triggerType": "shown",
        "conditions": [{"conditionType": "puzzleLayoutNumber", "equalsNumber": 2}]}]},
    "hammer": {"steps": [{"type": "empty"}], "triggers": [{"triggerType": "shown",
        "conditions": [{"conditionType": "inventoryItemUnlocked", "itemTypeId": "autoSolveBooster"}]}]},
    "takenOut": null}})";

std::string namesOf(const std::vector<const TutorialModel*>& tutorials) {
    std::string names;
    for (const TutorialModel* tutorial : tutorials) {
        names += tutorial->name + " ";
    }
    return names;
}

class TutorialsModelTest : public testing::Test {
protected:
    TutorialsModelTest() { start(); }

    void start() {
        // The model holds on to the checkpoints of the things, so it has to go first.
        _tutorials.reset();
        _things.reset();
        _things.emplace();
        _tutorials.emplace(_things->checkpoints, parseJson(TUTORIALS));
        // Asked before the loop has turned, while the checkpoints are still loading. A tutorial
        // shown now might be one that he has already seen.
        EXPECT_EQ(comingAt("won", {}), "") << "nobody knows yet what he has seen";
        ASSERT_TRUE(runUntil([this] { return _things->ready() && _things->checkpoints.ready(); }));
    }

    std::string comingAt(const std::string& moment, const TutorialSituation& situation) const {
        return namesOf(_tutorials->getActiveTutorials(moment, situation));
    }

    RecordedLog _log;
    std::optional<PlayersThings> _things;
    std::optional<TutorialsModel> _tutorials;
};

TEST_F(TutorialsModelTest, ComeUnderTheirConditionsAlone) {
    // All conditions of one trigger must hold: level 7 brings "newToLevel7" to a player at level 7
    // but not to one at 8. A field left out of a situation must not meet a condition by chance, so
    // puzzle level 2 alone brings nothing.
    const std::pair<TutorialSituation, std::string> situations[] = {
        {{.puzzleLevel = 2}, ""},
        {{.puzzleLevel = 3}, "levels3to5 "},
        {{.playerLevel = 100, .puzzleLevel = 5}, "levels3to5 "},
        {{.puzzleLevel = 6}, ""},
        {{.playerLevel = 7, .puzzleLevel = 7}, "newToLevel7 "},
        {{.playerLevel = 8, .puzzleLevel = 7}, ""}, // he plays it again
        {{.puzzleLevel = 4, .puzzleLayout = 2}, "levels3to5 secondLayout "},
        {{.unlockedItems = {InventoryItemType::RESHUFFLE_BOOSTER}}, ""},
        {{.unlockedItems = {InventoryItemType::RESHUFFLE_BOOSTER, InventoryItemType::AUTO_SOLVE_BOOSTER}}, "hammer "},
    };
    for (const auto& [situation, names] : situations) {
        EXPECT_EQ(comingAt("shown", situation), names) << situation.playerLevel << " " << situation.puzzleLevel;
    }
    // One of several triggers is enough, and this one has no conditions, so "secondLayout" comes
    // without a second layout.
    EXPECT_EQ(comingAt("won", {}), "secondLayout ");
}

TEST_F(TutorialsModelTest, ComeAgainUntilTheyWereSeenToTheirEnd) {
    const auto putAside = _tutorials->getActiveTutorials("won", {});
    // Putting aside lasts until the next start, while setPassed() below is stored and lasts beyond
    // it.
    _tutorials->putAside(*putAside.at(0));
    EXPECT_EQ(comingAt("won", {}), "");
    start();
    // Asked for anew, because start() has destroyed the model that the earlier pointers led into.
    const auto seen = _tutorials->getActiveTutorials("won", {});
    ASSERT_EQ(namesOf(seen), "secondLayout ");
    _tutorials->setPassed(*seen[0]);
    start();
    EXPECT_EQ(comingAt("won", {}), "");
}

} // namespace
