/*
 * Checks the tutorials' settings against the lists of names below and against the packaged levels
 * and drawings. The triggers are checked for known names and for an end, the steps for targets,
 * placements and figures that exist. The fixture reads the file and offers a loop over a list of
 * every tutorial, "triggers" or "steps", which the tests fill with their own checks. The lists are
 * copies of names used by the game, so a new trigger, step type or target must be added here too.
 */
#include "data/packagedFile.h"
#include "player/PackagedLevels.h"
#include "skeleton/Skeleton.h"

#include <algorithm>
#include <gtest/gtest.h>
#include <regex>

namespace {

using Names = std::vector<std::string_view>;

// The groups matter beyond spelling: a trigger's group decides which further rules hold for its
// tutorial, so a new name has to go into the fitting one.
const Names IN_A_GAME = {"puzzleShown", "puzzleShownAfterPowerUps", "lockedTitleClicked"};
const Names HOLD_BACK_START_POPUPS = {"mapShown", "questsEnabledFirstTime", "firstQuestCompleted"};
const Names OFFER_TO_BUY = {"failedLevelPopupWithConstraint_time", "failedLevelPopupWithConstraint_moves",
    "gameUnsolvablePopupWithBooster_reshuffleBooster", "gameUnsolvablePopupWithBooster_sameTypeSolverBooster"};
const Names ELSEWHERE = {
    "levelStartPopupOpened", "levelWinPopupOpened", "inventoryItemFreeGrant", "questsPopupOpenedFirstTime"};

const Names NUMBER_CONDITIONS = {"playerLevelNumber", "puzzleLevelNumber", "puzzleLayoutNumber"};

// A step's type belongs to one of these two lists, which decides whether it must have a target and
// a placement for the hole or must have neither.
const Names HOLES = {"hole", "gameField", "boosterButton", "boosterPopup"};
const Names WITHOUT_HOLE = {"empty", "animation", "popup", "levelGoals"};

// What views register for tutorials to point at.
const std::regex TARGETS(
    "gameField|gameHud|level_\\d+|tile_\\d+|(boosters|powerUps)PanelButton_[a-zA-Z]+|"
    "gameStartPopup_playButton|gameWinPopup_playNextButton|game(Fail|Unsolvable)Popup_continueButton|"
    "mapHud_questsButton");

bool has(const Names& names, const std::string& name) { return std::ranges::find(names, name) != names.end(); }

class TutorialsTest : public testing::Test {
protected:
    // Calls it with each element of the list, while the messages name the tutorial.
    template <class Check>
    void forEach(std::string_view list, Check check) {
        for (const auto& [name, tutorial] : JsonView(file)["tutorials"].members()) {
            SCOPED_TRACE(name);
            for (const JsonView element : tutorial[list].elements()) {
                check(tutorial, element);
            }
        }
    }

    static bool startsIn(JsonView tutorial, const Names& triggers) {
        // All triggers have to be in the group, so a tutorial with mixed triggers counts for none.
        // One without triggers counts for any group, because all_of is true for an empty list.
        return std::ranges::all_of(tutorial["triggers"].elements(),
            [&](JsonView trigger) { return has(triggers, trigger["triggerType"].text()); });
    }

    const JsonTree file = packagedFile("common/files/tutorials.json");
};

// A condition with a spelling error is left out by the game, and the tutorial then shows at any time.
TEST_F(TutorialsTest, StartUnderConditionsThatTheGameKnows) {
    forEach("triggers", [](JsonView, JsonView trigger) {
        const std::string type = trigger["triggerType"].text();
        const bool holdsBack = has(HOLD_BACK_START_POPUPS, type);
        EXPECT_TRUE(holdsBack || has(IN_A_GAME, type) || has(OFFER_TO_BUY, type) || has(ELSEWHERE, type)) << type;
        bool endsWithALevel = false;
        for (const JsonView condition : trigger["conditions"].elements()) {
            const std::string kind = condition["conditionType"].text();
            // Only these two set an upper end. A condition with minNumber alone stays true for all
            // later levels.
            const bool hasLastLevel = condition["equalsNumber"].truthy() || condition["maxNumber"].truthy();
            if (kind == "inventoryItemUnlocked") {
                // This kind names an item where the others give numbers, so it needs a different
                // member.
                EXPECT_TRUE(condition["itemTypeId"].truthy());
            } else {
                EXPECT_TRUE(has(NUMBER_CONDITIONS, kind)) << kind;
                EXPECT_TRUE(hasLastLevel || condition["minNumber"].truthy()) << kind;
            }
            // One closing condition is enough for the trigger, and it must be about the player's
            // level. For "mapShown", a playerLevelNumber with maxNumber 5 passes, but with just
            // minNumber 5 it fails, as does a puzzleLevelNumber with maxNumber.
            endsWithALevel = endsWithALevel || (kind == "playerLevelNumber" && hasLastLevel);
        }
        EXPECT_TRUE(endsWithALevel || !holdsBack) << "would hold back the daily reward for ever";
    });
}

TEST_F(TutorialsTest, ExplainWhatTheirLevelsBring) {
    const PackagedLevels package(ASSETS_DIR);
    const auto levelOf = [&](std::string_view tutorial) {
        // Looks at the first condition of the first trigger alone, so the tutorials named below
        // must keep their equalsNumber there.
        const JsonView trigger = JsonView(file)["tutorials"][tutorial]["triggers"].elements().at(0);
        const JsonView number = trigger["conditions"].elements().at(0)["equalsNumber"];
        // Levels are numbered from 1 and stored from 0: equalsNumber 17 fetches entry 16.
        return package.levels().at(number.int32() - 1);
    };
    EXPECT_EQ(levelOf("goldTiles").goal.goalType, LevelGoalType::MATCH_GOAL_TILES);
    EXPECT_EQ(levelOf("movesLimit").constraint.constraintType, LevelConstraintType::MOVES);
    EXPECT_EQ(levelOf("findImages").goal.goalType, LevelGoalType::UNCOVER_IMAGES);
    EXPECT_EQ(levelOf("secondLayout").goal.goalType, LevelGoalType::SOLVE_ALL_LAYOUTS);
    const JsonTree layered = package.puzzle(levelOf("secondLayer"));
    const auto tiles = JsonView(layered)["layouts"].elements().at(0)["positions"].elements();
    // The first number of a position is the tile's layer, and one tile above layer 0 is enough.
    EXPECT_TRUE(std::ranges::any_of(tiles, [](JsonView tile) { return tile.elements().at(0).int32() > 0; }))
        << "the board for secondLayer is flat";
}

TEST_F(TutorialsTest, PointAtWhatIsThere) {
    forEach("steps", [](JsonView tutorial, JsonView step) {
        const std::string type = step["type"].text();
        const bool isHole = has(HOLES, type);
        EXPECT_TRUE(isHole || has(WITHOUT_HOLE, type)) << type;
        // Compares two truths, so it fails both for a hole without a placement and for a placement
        // without a hole.
        EXPECT_EQ(step["holePlacement"].truthy(), isHole);
        for (const auto* key : {"objectToHighlight", "objectToInteract", "objectToDispatch"}) {
            const JsonView target = step[key];
            // The whole name has to match: "tile_12" passes, "tile_" and "tile_12b" do not.
            EXPECT_TRUE(!target.present() || std::regex_match(target.text(), TARGETS)) << target.text();
        }
        // Either of the two targets will do for a hole. An objectToDispatch does not count as one.
        EXPECT_EQ(step["objectToHighlight"].present() || step["objectToInteract"].present(), isHole);
        // Written as "not the case, or fulfilled": tutorials with other triggers pass at once.
        // Interacting alone is not enough here; the step has to highlight something.
        EXPECT_TRUE(!startsIn(tutorial, OFFER_TO_BUY) || step["objectToHighlight"].present())
            << "the player must be able to decline";
        EXPECT_TRUE(!step["transparent"].truthy() || startsIn(tutorial, IN_A_GAME))
            << "the veil shows the board's background";
    });
}

TEST_F(TutorialsTest, PlaceEverythingByPresetsThatExist) {
    const JsonView presets = JsonView(file)["placementPresets"];
    forEach("steps", [&](JsonView, JsonView step) {
        EXPECT_TRUE(!step["character"].present() || step["character"]["placement"].present());
        const JsonView placements[] = {step["holePlacement"], step["animationPlacement"],
            step["continueTextPlacement"], step["character"]["placement"]};
        for (const JsonView placement : placements) {
            // A placement may be left out, be written in place as an object, or be the name of a
            // preset. A misspelt name finds no object among the presets and fails.
            EXPECT_TRUE(!placement.present() || placement.isObject() || presets[placement.text()].isObject())
                << placement.text();
        }
        // This leaves the types "empty", "animation" and "levelGoals". If a character stands in
        // such a step, the place of the text must be given explicitly.
        const bool endsWithATap = has(WITHOUT_HOLE, step["type"].text()) && step["type"].text() != "popup";
        EXPECT_TRUE(!endsWithATap || !step["character"].present() || step["continueTextPlacement"].present())
            << "\"Tap to continue\" would lie under the rabbit";
    });
}

TEST_F(TutorialsTest, ShowFiguresThatAreDrawn) {
    // Two drawings are involved: armatureName is looked up among the tutorials' own figures, the
    // character's type among those of the character. A name from the wrong one fails even though
    // it exists in the other.
    const Skeleton ideas(packagedBytes("common/animations/tutorials/tutorials_skeleton.xml"));
    const Skeleton rabbit(packagedBytes("common/animations/character/character_skeleton.xml"));
    forEach("steps", [&](JsonView, JsonView step) {
        const JsonView idea = step["armatureName"];
        EXPECT_TRUE(!idea.present() || ideas.armature(idea.text())) << idea.text();
        const JsonView mood = step["character"]["type"];
        EXPECT_TRUE(!mood.present() || rabbit.armature(mood.text())) << mood.text();
    });
}

} // namespace
