/*
 * Checks which of the offered texture sizes is chosen for a screen. A case resizes the shared
 * Screen, turns the loop and then calls init, so the choice is made for that size.
 */
#include "util/StageHelper.h"
#include "display/Screen.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"

#include <gtest/gtest.h>

namespace {

class StageHelperTest : public testing::Test {
protected:
    void resize(int width, int height) {
        single<Screen>().resize(width, height);
        _loop.turn();
    }

    RecordedLog _log;
    ManualLoop _loop;
};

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
    // 768 is 256 away from both 512 and 1024, and the larger wins; 700 is nearer to 512, by 188
    // against 324.
    for (const auto& [shorterSide, sizes, chosen] : cases) {
        resize(shorterSide, 3000);
        StageHelper::init(sizes);
        EXPECT_EQ(StageHelper::texturesSize(), chosen) << shorterSide;
    }
    EXPECT_EQ(StageHelper::scaleFactor(), 0.5);
    EXPECT_THROW(StageHelper::init({}), Error);
}

} // namespace
