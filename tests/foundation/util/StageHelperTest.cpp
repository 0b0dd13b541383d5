#include "util/StageHelper.h"
#include "display/Screen.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"

#include <gtest/gtest.h>

namespace {

class StageHelperTest : public testing::Test, public Disposable {
protected:
    void resize(int width, int height) {
        single<Screen>().resize(width, height);
        _loop.turn();
    }

    RecordedLog _log;
    ManualLoop _loop;
};

TEST_F(StageHelperTest, AnnouncesFlips) {
    std::string flips;
    resize(1080, 1920);
    single<Screen>().resizedSignal.addFunction({lifetime(), [&] { flips += "r"; }});
    StageHelper::orientationChangedDelegate().addFunction(
        {lifetime(), [&](bool portrait) { flips += portrait ? "p" : "l"; }});
    EXPECT_DOUBLE_EQ(StageHelper::aspectRatio(), 0.5625);
    EXPECT_TRUE(StageHelper::isOrientationPortrait());

    resize(1920, 1080);
    resize(1000, 900);
    EXPECT_EQ(flips, "lrr") << "whoever lays out anew knows already how the screen is turned";
    resize(900, 900);
    resize(0, 900);
    EXPECT_EQ(flips, "lrrpr") << "a square is portrait, and an empty window changes nothing";
}

TEST_F(StageHelperTest, ChoosesTheClosestTextures) {
    const struct {
        int shorterSide;
        std::vector<int> sizes;
        int chosen;
    } cases[] = {
        {768, {512, 1024}, 1024},
        {700, {512, 1024}, 512},
        {2000, {512, 768, 1024}, 1024},
        {1080, {768}, 768},
    };
    for (const auto& [shorterSide, sizes, chosen] : cases) {
        resize(shorterSide, 3000);
        StageHelper::init(sizes);
        EXPECT_EQ(StageHelper::texturesSize(), chosen) << shorterSide;
    }
    EXPECT_EQ(StageHelper::scaleFactor(), 0.5);
    EXPECT_THROW(StageHelper::init({}), Error);
}

} // namespace
