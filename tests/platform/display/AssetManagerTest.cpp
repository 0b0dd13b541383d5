/*
 * Loads small files from a temporary folder and checks what the asset manager keeps of them. load
 * writes the files, queues them and turns the loop until the ratio 1 is reported; assets are then
 * looked up by file name without extension, or by the name of a picture in an atlas. Fonts are
 * found in the shared BitmapFonts, and clear removes them there too. Reports arrive while the loop
 * turns, not during the call.
 */
#include "display/AssetManager.h"
#include "display/Bitmap.h"
#include "display/BitmapFonts.h"
#include "display/Screen.h"
#include "display/Texture.h"
#include "display/TexturePage.h"
#include "runtime/EventLoop.h"
#include "runtime/Files.h"
#include "runtime/Single.h"
#include "runtime/SoundMixer.h"
#include "runtime/Worker.h"
#include "skeleton/Skeleton.h"
#include "support/RunUntil.h"

#include <gtest/gtest.h>

namespace {

constexpr auto ATLAS = R"(<atlas><picture name="leaf" x="2" y="2" width="8" height="4"/></atlas>)";
constexpr auto SKELETON = R"(<skeleton name="toys"><armature name="crane"/></skeleton>)";
constexpr auto FONT =
    R"(<font name="Big" size="10" lineHeight="12"><glyph code="65" x="0" y="0" width="8" height="8"/></font>)";

class AssetManagerTest : public testing::Test {
protected:
    AssetManagerTest() {
        Bitmap(16, 16).savePng(_folder + "picture.png");
        _picture = _files.read(_folder + "picture.png").bytes;
    }
    ~AssetManagerTest() override { _files.deleteFolder(_folder); }

    // Writes the files, loads them, and returns the ratios that were reported.
    std::vector<double> load(const std::vector<std::pair<std::string, std::string>>& files) {
        std::vector<double> ratios;
        for (const auto& [name, content] : files) {
            // Empty content means that the file is queued without being written, which is how a
            // missing file is tested.
            if (!content.empty()) {
                _files.write(_folder + name, content);
            }
            _assets.queue(_folder + name);
        }
        _assets.load({_listener.lifetime(), [&](double ratio) { ratios.push_back(ratio); }});
        EXPECT_TRUE(ratios.empty());
        runUntil([&] { return !ratios.empty() && ratios.back() == 1; });
        // One more turn, so that a report after the final 1 would show up in the ratios.
        single<EventLoop>().turn();
        return ratios;
    }

    Files& _files = single<Files>();
    const std::string _folder = _files.makeTemporaryFolder();
    std::string _picture;
    // Pixels divided by this scale give the size, so a picture 16 pixels wide measures 32.
    AssetManager _assets{0.5};
    Disposable _listener;
};

TEST_F(AssetManagerTest, DrawsTheDenserPicturesOfAnAtlasInTheirSize) {
    load({{"tiles.xml", R"(<atlas pixelsPerUnit="2"><picture name="a1" x="2" y="2" width="8" height="4"/></atlas>)"},
        {"tiles.png", _picture}});
    ASSERT_TRUE(_assets.texture("a1"));
    // The atlas has its own 2 pixels per unit, so 8 pixels make 4 units and the 0.5 of the manager
    // isn't applied.
    EXPECT_EQ(_assets.texture("a1")->width(), 4);
    EXPECT_EQ(_assets.texture("a1")->pixels(), Rectangle(2, 2, 8, 4));
}

TEST_F(AssetManagerTest, KeepsEachFileByItsKindUnderItsName) {
    const auto ratios = load({{"gui.xml", ATLAS}, {"gui.png", _picture}, {"toys.xml", SKELETON}, {"Big.fnt", FONT},
        {"Big.png", _picture}, {"config.json", R"({"lives": 5})"}, {"click.mp3", "…"}});
    // Doubles are compared exactly, and 1 - 6.0 / 7 may round differently from 1.0 / 7, so the
    // terms are written as differences.
    const std::vector<double> sevenths{
        1 - 6.0 / 7, 1 - 5.0 / 7, 1 - 4.0 / 7, 1 - 3.0 / 7, 1 - 2.0 / 7, 1 - 1.0 / 7, 1};
    EXPECT_EQ(ratios, sevenths);

    ASSERT_TRUE(_assets.texture("gui"));
    EXPECT_EQ(_assets.texture("gui")->width(), 32);
    ASSERT_TRUE(_assets.texture("leaf"));
    EXPECT_EQ(_assets.texture("leaf")->width(), 16);
    EXPECT_TRUE(_assets.atlas("gui"));
    ASSERT_TRUE(_assets.skeleton("toys"));
    EXPECT_TRUE(_assets.skeleton("toys")->armature("crane"));
    EXPECT_TRUE(single<BitmapFonts>().find("Big"));
    EXPECT_EQ(JsonView(_assets.json("config"))["lives"].int32(), 5);
    EXPECT_TRUE(_assets.sound("click"));
    EXPECT_FALSE(_assets.texture("config"));
}

TEST_F(AssetManagerTest, LeavesOutWhatIsMissingOrBroken) {
    // SDL's dummy driver lets the mixer open without a sound device.
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    ASSERT_TRUE(single<SoundMixer>().open());
    // alone.fnt is a valid font whose picture is missing, while whole.xml and whole.fnt are broken
    // companions of a good picture, which must still be kept.
    const std::pair<std::string, std::string> faults[] = {
        {"missing.png", ""},
        {"cut.png", _picture.substr(0, _picture.size() / 2)},
        {"garbage.png", "garbage"},
        {"missing.xml", ""},
        {"cut.xml", std::string(SKELETON).substr(0, 40)},
        {"garbage.xml", "garbage"},
        {"whole.xml", "<atlas"},
        {"whole.fnt", "<font"},
        {"alone.fnt", FONT},
        {"missing.mp3", ""},
        {"garbage.mp3", std::string(5000, '\xFF')},
        {"cut.json", R"({"lives":)"},
        {"unknown.txt", "?"},
    };
    std::vector<std::pair<std::string, std::string>> files(std::begin(faults), std::end(faults));
    files.emplace_back("whole.png", _picture);
    // Files that fail count towards the progress as well, so 14 files give 14 reports.
    EXPECT_EQ(load(files).size(), files.size());

    EXPECT_TRUE(_assets.texture("whole"));
    EXPECT_FALSE(_assets.atlas("whole"));
    EXPECT_FALSE(single<BitmapFonts>().find("whole"));
    for (const auto& [file, content] : faults) {
        const std::string name = file.substr(0, file.find('.'));
        EXPECT_TRUE(name == "whole" || !_assets.texture(name)) << file;
        EXPECT_FALSE(_assets.skeleton(name)) << file;
        EXPECT_FALSE(_assets.sound(name)) << file;
        EXPECT_FALSE(_assets.json(name)) << file;
        EXPECT_FALSE(single<BitmapFonts>().find(name)) << file;
    }
}

// As when an update has brought only one of the two files.
TEST_F(AssetManagerTest, LeavesOutAnAtlasOrFontThatDoesNotFitItsPicture) {
    // The picture is 16 by 16. The first region just fits; 9 + 8 = 17 passes the edge. Negative
    // values are refused, and so is nan, although it is neither below nor above a bound.
    const std::pair<const char*, bool> regions[] = {
        {R"(x="0" y="0" width="16" height="16")", true},
        {R"(x="9" y="0" width="8" height="8")", false},
        {R"(x="0" y="9" width="8" height="8")", false},
        {R"(x="-1" y="0" width="8" height="8")", false},
        {R"(x="0" y="0" width="8" height="-8")", false},
        {R"(x="0" y="0" width="nan" height="8")", false},
    };
    for (const auto& [region, fits] : regions) {
        load({{"tiles.png", _picture},
            {"tiles.xml", "<atlas><picture name='a' " + std::string(region) + "/></atlas>"}, {"Big.png", _picture},
            {"Big.fnt", "<font size='10'><glyph code='65' " + std::string(region) + "/></font>"}});
        EXPECT_EQ(_assets.atlas("tiles") != nullptr, fits) << region;
        EXPECT_EQ(single<BitmapFonts>().find("Big") != nullptr, fits) << region;
        // Without this, the atlas and font of an earlier round could pass for those of the next.
        _assets.clear();
    }
    load({{"tiles.png", _picture}, {"tiles.xml", R"(<atlas><picture name="a" width="0" height="8"/></atlas>)"}});
    EXPECT_FALSE(_assets.atlas("tiles")) << "it can't be seen";
}

// With nothing queued, a single report of 1 still comes, so a caller that waits for the end gets
// it.
TEST_F(AssetManagerTest, ReportsTheEndOfAnEmptyQueue) { EXPECT_EQ(load({}), std::vector<double>{1}); }

TEST_F(AssetManagerTest, FreesEverythingAndStopsLoading) {
    single<Screen>().open("test", 100, 100);
    load({{"Big.fnt", FONT}, {"Big.png", _picture}, {"config.json", R"({"lives": 5})"}});
    const auto texture = _assets.texture("Big");
    const JsonTree config = _assets.json("config");
    _assets.queue(_folder + "Big.png");
    // clear must drop this load before it reports; the callback fails the test if it is called.
    _assets.load({_listener.lifetime(), [](double) { FAIL(); }});
    EXPECT_FALSE(texture->page().released());
    _assets.clear();

    // texture and config are still held here, so their size and values can be read after clear,
    // though the page has been released.
    EXPECT_EQ(texture->width(), 32);
    EXPECT_TRUE(texture->page().released());
    EXPECT_FALSE(_assets.texture("Big"));
    EXPECT_FALSE(single<BitmapFonts>().find("Big"));
    EXPECT_EQ(JsonView(config)["lives"].int32(), 5);
    // Lets background work of the dropped load finish and deliver, which gives the callback its
    // chance to fail.
    Worker::awaitAll();
    single<EventLoop>().turn();
    // The dropped picture isn't counted: one file gives one report.
    EXPECT_EQ(load({{"Big.png", _picture}}), std::vector<double>{1});
}

} // namespace
