/*
 * Loads the real asset bundles from the package and checks that their files exist, their fields
 * are filled, their textures have the expected sizes and their texts are there. The fixture first
 * sets up the screen, the install folder and the texture settings, which are shared objects that
 * the bundles rely on. Loading goes on over time, so a test has to wait for its end before it
 * looks at the content.
 */
#include "assets/Assets.h"
#include "data/packagedFile.h"
#include "display/Screen.h"
#include "display/Texture.h"
#include "model/inventory/InventoryItemType.h"
#include "model/quests/QuestGoal.h"
#include "model/quests/QuestType.h"
#include "runtime/Files.h"
#include "support/RecordedLog.h"
#include "support/RunUntil.h"
#include "util/replaceFirst.h"

#include <gtest/gtest.h>

namespace {

// Everything that the game asks for is packaged, and can be read.
class PackageTest : public testing::Test {
protected:
    // These objects are shared, so the settings outlast the test that makes them. The size 768
    // must agree with the folder name that expectComplete puts into the references.
    PackageTest() {
        single<Screen>().open("test", 100, 200);
        single<Files>().setInstallFolder(ASSETS_DIR "/..");
        single<AssetsSettings>().texturesSize = 768;
        single<AssetsSettings>().texturesScaleFactor = 0.5;
    }

    static void load(AbstractAssetsBundle& bundle) {
        bundle.load();
        // A failed ASSERT leaves only this function. The calling test is marked as failed but
        // carries on with a bundle that may be incomplete.
        ASSERT_TRUE(runUntil([&] { return bundle.isLoadingComplete(); }));
    }

    static void expectComplete(AbstractAssetsBundle& bundle) {
        SCOPED_TRACE(bundle.toString());
        // The files are looked up before loading, so that a missing one is reported by its path
        // and not just as an empty field. The loop works on a copy of the reference, because the
        // placeholder is replaced in it.
        for (std::string reference : bundle.references()) {
            replaceFirst(reference, "{TextureSet}", "768");
            EXPECT_TRUE(single<Files>().exists("assets/" + reference)) << reference;
        }
        load(bundle);
        for (const AssetsRecord* record : bundle.records()) {
            for (const auto& [name, field] : record->fields()) {
                EXPECT_FALSE(field->isEmpty()) << name;
            }
        }
        // Comes last, since the records above are read while the bundle is loaded.
        bundle.unload();
    }
};

TEST_F(PackageTest, HasEveryFileAndFillsEveryField) {
    StartupAssetsBundle startup;
    StoryAssetsBundle story;
    for (AbstractAssetsBundle* bundle :
        std::initializer_list<AbstractAssetsBundle*>{&startup, &story, &Assets::preloaded(), &Assets::common(),
            &Assets::mobileCommon(), &Assets::map(), &Assets::game(), &Assets::fonts()}) {
        expectComplete(*bundle);
    }
}

TEST_F(PackageTest, HasABackgroundForEveryArea) {
    for (unsigned number = 1; number <= MapAssetsBundle::AREAS_COUNT; ++number) {
        // The index chooses which area's background the shared bundle stands for, so it has to be
        // set before loading.
        Assets::area().setAssetsSetIndex(number);
        load(Assets::area());
        EXPECT_TRUE(Assets::area().textures.background) << number;
    }
}

TEST_F(PackageTest, DrawsPicturesInTheSizesThatPlacesAreMeasuredFor) {
    load(Assets::common());
    load(Assets::game());
    load(Assets::map());
    // The pointer is taken before the map is told to look at the area, and the wait below watches
    // the same object. The test thus relies on the larger picture being put into the existing
    // texture, not into a new one.
    const std::shared_ptr<Texture> area = Assets::map().textures.areas.front();
    Assets::map().textures.lookAtArea(0);
    // Until the pixels are wider than 1000, the texture does not yet hold the large picture, and a
    // look at its size would come too early.
    ASSERT_TRUE(runUntil([&area] { return area->pixels().width > 1000; }));
    const auto& gui = Assets::common().textures.gui;
    const auto& game = Assets::game().textures;
    const std::tuple<const char*, std::shared_ptr<Texture>, double, double> pictures[] = {
        {"a tile", game.tiles.texture("a1"), 118, 144},
        {"the gold tile", game.tiles.goal_a1, 118, 144},
        {"the score", game.hud.game_hud_score_bar_fill, 65, 110},
        {"the icon of moves", gui.constraint_moves_small_icon, 176, 184},
        {"the icon of time", gui.constraint_time_small_icon, 176, 184},
        {"an area of the map", area, 1536, 1352},
    };
    for (const auto& [name, texture, width, height] : pictures) {
        EXPECT_EQ(texture->width(), width) << name;
        EXPECT_EQ(texture->height(), height) << name;
    }
}

TEST_F(PackageTest, HasEveryTextAndNoOther) {
    // Has to exist before the strings are loaded, or messages written during loading would be
    // missed.
    const RecordedLog log;
    load(Assets::strings());
    for (const auto& [key, text] : Assets::strings().texts()) {
        EXPECT_NE(std::string(*text), NO_TRANSLATION) << key;
    }
    EXPECT_EQ(log.count("element not found"), 0u) << log.text();
}

// These texts are found by the names of enumerations.
TEST_F(PackageTest, HasWordsForEveryQuestAndItem) {
    load(Assets::strings());
    for (const std::string_view quest : enumNames<QuestType>) {
        const std::string text = Assets::strings().common.popups.questsPopup.getLocalizedDescription(
            *enumByName<QuestType>(quest), {2, 1, 2});
        // Placeholders are written in square brackets, so a bracket that is left shows a value
        // that was not filled in.
        EXPECT_EQ(text.find('['), std::string::npos) << quest << ": " << text;
    }
    for (const std::string_view item : enumNames<InventoryItemType>) {
        for (const std::string ending : {"Name", "NameWithArticle", "Description"}) {
            // Energy is the one item that may go without a description; its two names are still
            // required.
            const bool isNeeded = item != "energy" || ending != "Description";
            // The key is the enumeration's name plus the ending, such as "energyName". Renaming a
            // value therefore means renaming its texts too.
            EXPECT_TRUE(!isNeeded || Assets::strings().common.inventoryItems.text(std::string(item) + ending))
                << item << ending;
        }
    }
}

} // namespace
