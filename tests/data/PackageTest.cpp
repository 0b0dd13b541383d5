#include "assets/Assets.h"
#include "data/packagedFile.h"
#include "display/Screen.h"
#include "support/RunUntil.h"
#include "util/replaceFirst.h"

#include <gtest/gtest.h>

namespace {

// Everything that the game asks for is packaged, and can be read.
class PackageTest : public testing::Test {
protected:
    PackageTest() {
        single<Screen>().open("test", 100, 200);
        single<Files>().setInstallFolder(ASSETS_DIR "/..");
        single<AssetsSettings>().texturesSize = 768;
        single<AssetsSettings>().texturesScaleFactor = 0.5;
    }

    static void expectComplete(AbstractAssetsBundle& bundle) {
        SCOPED_TRACE(bundle.toString());
        for (std::string reference : bundle.references()) {
            replaceFirst(reference, "{TextureSet}", "768");
            EXPECT_TRUE(single<Files>().exists("assets/" + reference)) << reference;
        }
        bundle.load();
        ASSERT_TRUE(runUntil(single<EventLoop>(), [&] { return bundle.isLoadingComplete(); }));
        for (const AssetsRecord* record : bundle.records()) {
            for (const auto& [name, field] : record->fields()) {
                EXPECT_FALSE(field->isEmpty()) << name;
            }
        }
        bundle.unload();
    }
};

TEST_F(PackageTest, HasEveryFileAndFillsEveryField) {
    StartupAssetsBundle startup;
    StoryAssetsBundle story;
    for (AbstractAssetsBundle* bundle : std::initializer_list<AbstractAssetsBundle*>{&startup, &story,
             &Assets::preloaded(), &Assets::common(), &Assets::mobileCommon(), &Assets::map(), &Assets::game(),
             &Assets::fonts()}) {
        expectComplete(*bundle);
    }
}

TEST_F(PackageTest, HasABackgroundForEveryArea) {
    for (unsigned number = 1; number <= MapAssetsBundle::AREAS_COUNT; ++number) {
        Assets::area().setAssetsSetIndex(number);
        expectComplete(Assets::area());
    }
}

TEST_F(PackageTest, HasEveryText) {
    Assets::strings().load();
    ASSERT_TRUE(runUntil(single<EventLoop>(), [] { return Assets::strings().isLoadingComplete(); }));
    for (const auto& [key, text] : Assets::strings().texts()) {
        EXPECT_NE(std::string(*text), NO_TRANSLATION) << key;
    }
}

} // namespace
