/*
 * Loads packaged skeleton files and checks that they hold the armatures and animations listed in a
 * table. Each row of FIGURES names a file, the skeleton in it, some armatures and the animations
 * that each of these must have. The single test walks the rows, parses the file of each and looks
 * the names up. The check goes one way: names that a file has beyond the table are not reported.
 */
#include "data/packagedFile.h"
#include "skeleton/Skeleton.h"

#include <gtest/gtest.h>

namespace {

using Names = std::vector<std::string_view>;

// Some armatures of a packaged skeleton, and the animations that each of them has.
struct Figures {
    // Path without its ending. The test adds "_skeleton.xml", so "common/animations/chest/chest"
    // is read from "common/animations/chest/chest_skeleton.xml".
    std::string file;
    // The name written inside the file, which can differ from the file's own: "animals" holds
    // "box_animation", and "questButtonVFX" holds "quest_button_vfx".
    std::string_view skeleton;
    // The views point into string literals, which live as long as the program, so the table needs
    // no copies of the names.
    Names armatures;
    // Rows that leave this out expect the one animation called "animation". A row that gives a
    // list replaces the default, so "animation" is then no longer checked.
    Names animations = {"animation"};
};

// Every animation of a row is looked up in every armature of that row: "hammer" and "purifier"
// with "in" and "out" make four checks. Armatures of one file that have different animations
// therefore need separate rows, as for chest, inventoryItems and freezeFX. Adding an armature to a
// row with a list of its own means that it must have the whole list.
const Figures FIGURES[] = {
    {"common/animations/character/character", "character",
        {"stand", "show", "show02", "grin", "warn", "worry", "sad", "facepalm", "win", "loading", "pet_hammer",
            "pet_freeze", "pet_reshuffle", "pet_magicwand", "pet_soda", "pet_highlight"}},
    {"common/animations/tutorials/tutorials", "tutorials",
        {"tutorial_arrow", "free_tiles", "gold_tiles", "find_images", "moves_limit", "layouts", "gift_hammer",
            "gift_freeze", "gift_reshuffle", "gift_magicwand", "gift_soda", "gift_highlight"}},
    {"common/animations/sparkles1/sparkles1", "sparkles1", {"sparkles1"}},
    {"common/animations/sparkles2/sparkles2", "sparkles2", {"sparkles2"}},
    {"common/animations/comboBarVFX/comboBarVFX", "comboBarVFX", {"comboBarAnimation"}},
    {"common/animations/chest/chest", "chest", {"chest"}, {"animation_open", "animation_openClose"}},
    {"common/animations/chest/chest", "chest", {"chest_treasure"},
        {"reward01", "reward02", "reward03", "reward01_loop", "reward02_loop", "reward03_loop"}},
    {"common/animations/questRewards/questRewards", "questRewards", {"questRewards"},
        {"coin", "reshuffle", "hammer", "hint", "magicwand", "freeze", "collect"}},
    {"common/animations/newQuestBanner/newQuestBanner", "newQuestBanner", {"newQuestBanner"}},
    {"common/animations/buttonFX/buttonFX", "buttonFX", {"buttonFX_02"}},
    {"common/animations/questButtonVFX/questButtonVFX", "quest_button_vfx", {"questsButtonVFX"}},
    {"common/animations/powerup_Unlock/powerup_Unlock", "powerup_Unlock", {"powerup_Unlock"}},

    {"game/animations/specialTiles/specialTiles", "specialTiles", {"specialTile_Goal", "specialTile_MagicWand"}},
    {"game/animations/animal/animals", "box_animation", {"box_animation01", "box_animation02", "box_animation03"}},
    {"game/animations/tileMatch/tileMatch", "tileMatch", {"tileMatch", "tileMatchFlawless", "tileHighlight"}},
    {"game/animations/hudStarAnimation/hudStarAnimation", "hudStarAnimation", {"HudStarAnimation"}},
    {"game/animations/boosterHighlight/boosterHighlight", "boosterHighlight", {"boosterHighlight"}},
    {"game/animations/comboBarAnimation/comboBarAnimation", "comboBarAnimation", {"comboBarAnimation"}},
    {"game/animations/goalCompleteAnimation/goalCompleteAnimation", "goalCompleteAnimation",
        {"goalCompleteAnimation"}},
    {"game/animations/inventoryItems/inventoryItems", "inventoryItems", {"magnet", "time", "hint", "moves"}},
    {"game/animations/inventoryItems/inventoryItems", "inventoryItems", {"hammer", "purifier"}, {"in", "out"}},
    {"game/animations/freezeFX/freezeFX", "freezeFX", {"freeze"}, {"intro", "idle", "hit", "outro"}},
    {"game/animations/freezeFX/freezeFX", "freezeFX",
        {"freeze_ButtonOverlay", "freeze_StageOverlay", "freeze_StageMotes"}},
    {"game/animations/phaseBanner/phaseBanner", "phaseBanner", {"phaseBanner"}},
    {"game/animations/boostBarBubbles/boostBarBubbles", "boostBarBubbles", {"boostBarBubbles"}},
    {"game/animations/timer/timer", "timer", {"timer", "timer_moves"}},
    {"game/animations/magicWandFX/magicWandFX", "magicWandFX",
        {"MagicWand_ButtonOverlay", "MagicWand_StageOverlay", "MagicWand_StageMotes"}},
    {"game/animations/reshuffleFX/reshuffleFX", "reshuffleFX", {"reshuffleFX"}},

    {"map/animations/hudButtonHighlight/hudButtonHighlight", "hudButtonHighlight", {"hudButtonHighlight"}},
    {"map/animations/levelHighlight01/levelHighlight01", "levelHighlight01", {"levelHighlight01"}},
    {"map/animations/levelHighlight02/levelHighlight02", "levelHighlight02", {"levelHighlight02"}},
    {"map/animations/bunnyMap/bunnyMap", "bunnyMap", {"bunnyMap"},
        {"in", "out", "idle01", "idle02", "idle03", "move"}},

    {"story/animations/768/slide01/slide01", "slide01", {"slide01"}},
    {"story/animations/768/slide02/slide02", "slide02", {"slide02"}},
    {"story/animations/768/slide03/slide03", "slide03", {"slide03"}},
    {"story/animations/768/slide04/slide04", "slide04", {"slide04"}},
    {"story/animations/768/slide05/slide05", "slide05", {"slide05"}},
};

// Views ask for armatures and animations by name, and show nothing when one is missing.
TEST(Animations, AreThereUnderTheNamesThatViewsAskFor) {
    // The names are bound by position, so they must keep the order of the members of Figures.
    for (const auto& [file, name, armatures, animations] : FIGURES) {
        // Adds the path to each failure in this round, since many rows share the same animation
        // name.
        SCOPED_TRACE(file);
        // A file is parsed again for each row that names it, so rows do not depend on each other
        // or on their order.
        const Skeleton skeleton(packagedBytes(file + "_skeleton.xml"));
        EXPECT_EQ(skeleton.name(), name);
        for (const std::string_view armature : armatures) {
            const Skeleton::Armature* figure = skeleton.armature(armature);
            // Must be an ASSERT, because the pointer is followed just below. A missing armature
            // thus ends the whole test, and later rows are not looked at until it is mended.
            ASSERT_TRUE(figure) << armature;
            for (const std::string_view animation : animations) {
                // A missing animation does not stop the loop, so one run lists all that this
                // armature lacks.
                EXPECT_TRUE(figure->animations.contains(animation)) << armature << ", " << animation;
            }
        }
    }
}

} // namespace
