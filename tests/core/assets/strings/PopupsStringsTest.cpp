/*
 * Checks that the areas of a quest's goal are told to the player as level numbers. Areas of 12, 15
 * and 15 levels cover the levels 1 to 12, 13 to 27 and 28 to 42.
 */
#include "assets/strings/PopupsStrings.h"
#include "model/levels/LevelId.h"
#include "model/quests/QuestGoal.h"
#include "model/quests/QuestType.h"

#include <gtest/gtest.h>

namespace {

TEST(QuestsPopupStrings, TellsAreasAsTheLevelsInThem) {
    LevelId::updateLevelsGlobalIDs({12, 15, 15});
    QuestsPopupStrings strings;
    for (const auto& [name, text] : strings.texts()) {
        // The same pattern everywhere, so the result shows the numbers whichever text is chosen.
        strings.text(name)->set("[X] from [Y] to [Z]");
    }
    strings.text("winLayoutsTypeDescriptionSingular")->set("one");

    // A goal is an amount, then the first and last area, counted from 1. A last area that is
    // missing or too high ends at level 42, and an amount of 1 takes the singular text.
    const struct {
        QuestType type;
        QuestGoal goal;
        std::string description;
    } quests[] = {
        {QuestType::WIN_LAYOUTS, {5, 2, 2}, "5 from 13 to 27"},
        {QuestType::WIN_LAYOUTS, {5, 1, {}}, "5 from 1 to 42"}, {QuestType::WIN_LAYOUTS, {1, 1, 1}, "one"},
        {QuestType::MATCH_TILES_IN_AREA, {5, 3, 4294967295}, "5 from 28 to 42"}, // a quest file may tell anything
        {QuestType::GATHER_POINTS, {5, 2, 2}, "5 from 13 to 42"}, // always to the last level
        {QuestType::RESHUFFLE, {5, 2, 3}, "5 from 2 to 3"}, // these are no areas
    };
    for (const auto& [type, goal, description] : quests) {
        EXPECT_EQ(strings.getLocalizedDescription(type, goal), description) << toString(type);
    }
}

} // namespace
