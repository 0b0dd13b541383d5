/*
 * Checks that an area and a level lead to one shared id object, that global indexes follow from
 * the sizes of the areas, and that level definitions are read from JSON or refused with the
 * level's name. The indexes are static state of LevelId and are replaced as a whole by
 * updateLevelsGlobalIDs(), so a test sets the sizes before it relies on an index. The definition
 * tests build their JSON from level() and readArea(), and look for warnings and errors in the
 * recorded log.
 */
#include "model/levels/LevelDefinition.h"
#include "model/levels/LevelId.h"
#include "runtime/Error.h"
#include "support/RecordedLog.h"
#include "util/TestGroupDataProcessor.h"

#include <gtest/gtest.h>

namespace {

class LevelsTest : public testing::Test {
protected:
    RecordedLog _log;
};

TEST_F(LevelsTest, EachPlaceHasOneId) {
    const LevelId& id = LevelId::getLevelId(2, 5);
    EXPECT_EQ(&LevelId::getLevelId(2, 5), &id);
    EXPECT_NE(&LevelId::getLevelId(5, 2), &id);
    EXPECT_EQ(id.levelGlobalIndex(), 0);
    LevelId::updateLevelsGlobalIDs({12, 15, 15});
    // 12 levels in area 0 and 15 in area 1 come before it, so level 5 of area 2 gets 12 + 15 + 5 =
    // 32.
    EXPECT_EQ(id.toString(), "[LevelId:2.5(32)]");
    LevelId::updateLevelsGlobalIDs({12, 15}); // after a restart with a smaller catalogue
    // Area 2 is gone now, so the id that is still held must fall back to 0 and not keep 32.
    EXPECT_EQ(id.levelGlobalIndex(), 0);
}

TEST_F(LevelsTest, IdsAreFoundByTheirGlobalIndex) {
    EXPECT_EQ(LevelId::getLevelIdByLevelGlobalIndex(0), nullptr);
    EXPECT_EQ(_log.count("Global indexes are not ready!"), 1u);
    LevelId::updateLevelsGlobalIDs({12, 15, 15});
    const struct {
        int globalIndex;
        int area;
        int level;
    } levels[] = {{0, 0, 0}, {11, 0, 11}, {12, 1, 0}, {41, 2, 14}};
    for (const auto& [globalIndex, area, level] : levels) {
        EXPECT_EQ(LevelId::getLevelIdByLevelGlobalIndex(globalIndex), &LevelId::getLevelId(area, level));
    }
    EXPECT_EQ(LevelId::getLevelIdByLevelGlobalIndex(42), nullptr);
    EXPECT_EQ(_log.count("Can't find level id for level with global index 42"), 1u);
}

// The constraint is put in front of "starsPoints" as it is, so it has to bring its own trailing
// comma, or be empty for a level without a limit.
std::string level(int index, const std::string& constraint, const std::string& goal = "all") {
    return R"({"index": )" + std::to_string(index) + R"(, "goal": {"type": ")" + goal + R"(", "value": 10}, )" +
           constraint + R"("starsPoints": {"first": 60, "second": 135, "third": 200}})";
}

std::vector<AreaDefinition> readArea(const std::string& levels) {
    return readLevelDefinitions(parseJson(R"({"areas": [{"index": 0, "levels": [)" + levels + "]}]}"));
}

TEST_F(LevelsTest, DefinitionsTellGoalLimitAndStars) {
    // Level 1 comes first in the text, to show that the index decides the place. Its goal "Tiles"
    // differs from "tiles" only by the capital, which is enough to be unknown: it is logged and
    // MATCH_TILES is taken.
    const auto areas = readArea(
        level(1, "", "Tiles") + "," + level(0, R"("constraint": {"type": "moves", "value": 25}, )", "tiles"));
    const LevelDefinition& first = areas[0].levels[0]; // placed by its index
    EXPECT_EQ(first.id, &LevelId::getLevelId(0, 0));
    EXPECT_EQ(first.goal.goalType, LevelGoalType::MATCH_GOAL_TILES);
    EXPECT_EQ(first.constraint.constraintType, LevelConstraintType::MOVES);
    EXPECT_EQ(first.constraint.value, 25u);
    EXPECT_EQ(areas[0].levels[1].constraint.constraintType, LevelConstraintType::NONE);
    EXPECT_EQ(areas[0].levels[1].goal.goalType, LevelGoalType::MATCH_TILES);
    EXPECT_EQ(_log.count("WARN LevelDefinition Can't define goal type Tiles"), 1u);

    // A threshold itself already earns its star: 134 points give one, 135 give two.
    const std::pair<double, int> stars[] = {{59, 0}, {60, 1}, {134, 1}, {135, 2}, {200, 3}, {5000, 3}};
    for (const auto& [points, count] : stars) {
        EXPECT_EQ(first.starsPoints.getStarsCount(points), count);
    }
}

TEST_F(LevelsTest, ATestGroupAddsNoAreas) {
    const auto area = [](int index, int levels) {
        return R"({"index": )" + std::to_string(index) + R"(, "levels": [)" + level(0, "") +
               (levels > 1 ? "," + level(1, "") : "") + "]}";
    };
    // The group's list gives area 0 its second level, but its area 1 has no counterpart in the
    // common list and is dropped.
    const auto areas = readLevelDefinitions(
        parseJson(R"({"areas": [)" + area(0, 1) + R"(], "areas/g": [)" + area(0, 2) + "," + area(1, 1) + "]}"),
        std::make_shared<TestGroupDataProcessor>("g"));
    ASSERT_EQ(areas.size(), 1u);
    EXPECT_EQ(areas[0].levels.size(), 2u);
}

TEST_F(LevelsTest, BrokenDefinitionsStopAndNameTheLevel) {
    // The first text is the content of area 0's level list, the second what the log must tell. In
    // the third case level 2 follows level 0 and leaves a gap at 1.
    const std::pair<std::string, std::string> areas[] = {
        {"", "area 0: has no levels"},
        {level(0, "") + "," + level(0, ""), "area 0, level 0: is there twice"},
        {level(0, "") + "," + level(2, ""), "area 0, level 2: wrong index"},
        {level(0, R"("constraint": {"type": "fuel"}, )"), "area 0, level 0: Can't define constraint type fuel"},
        {R"({"index": 0, "goal": {}})", "area 0, level 0: starsPoints"},
    };
    for (const auto& [levels, message] : areas) {
        EXPECT_THROW(readArea(levels), Error) << levels;
        EXPECT_EQ(_log.count(message), 1u) << _log.text();
    }
}

} // namespace
