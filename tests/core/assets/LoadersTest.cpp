/*
 * Drives a BundlesLoader over three loaders that finish only when the test says so, which makes
 * each state in between visible. loading() writes these states as three letters in the order a, b,
 * c. The loaders outlive the BundlesLoader of each round, so their state has to be reset between
 * rounds.
 */
#include "assets/BundlesLoader.h"
#include "assets/ManualLoader.h"

#include <gtest/gtest.h>

namespace {

class LoadersTest : public testing::Test {
protected:
    // Of each: x is loaded, L is loading, - is not.
    std::string loading() const {
        std::string text;
        for (const ManualLoader* loader : {&_a, &_b, &_c}) {
            text += loader->isLoadingInProgress() ? 'L' : loader->isLoadingComplete() ? 'x' : '-';
        }
        return text;
    }

    ManualLoader _a{100};
    ManualLoader _b{300};
    ManualLoader _c{0};
    Lifetime _lifetime;
    int _completions = 0;
};

TEST_F(LoadersTest, LoadWhatIsUnfinishedAtOnceOrInTurn) {
    // The states after load(), after b is complete and after c is complete. In turn, c stays at
    // "-" until b has finished.
    const std::pair<bool, std::vector<std::string>> cases[] = {
        {false, {"xLL", "xxL", "xxx"}},
        {true, {"xL-", "xxL", "xxx"}},
    };
    for (const auto& [sequential, steps] : cases) {
        SCOPED_TRACE(sequential ? "in turn" : "at once");
        BundlesLoader loader({&_a, &_b, &_c}, sequential);
        // Clears what the round before has loaded. Then a is completed ahead of load(), which has
        // to leave it alone and go on with the others.
        loader.unload();
        _a.complete();
        _completions = 0;
        loader.completeDelegate.addFunction(Callback<>(_lifetime, [this] { ++_completions; }));

        loader.load();
        EXPECT_EQ(loading(), steps[0]);
        _b.complete();
        EXPECT_EQ(loading(), steps[1]);
        EXPECT_EQ(_completions, 0);
        _c.complete();
        EXPECT_EQ(loading(), steps[2]);
        EXPECT_EQ(_completions, 1);

        loader.load(); // nothing is left to do, and nothing is announced
        EXPECT_EQ(_completions, 1);
        _c.unload(); // somebody else loads one of them again, which is his affair
        _c.load();
        _c.complete();
        EXPECT_EQ(_completions, 1);
    }
}

TEST_F(LoadersTest, WeighTheirProgressBySize) {
    BundlesLoader loader({&_a, &_b, &_c});
    loader.load();
    _a.setLoadedDataSize(50);
    _b.setLoadedDataSize(900);
    // Out of sizes 100, 300 and 0, a has 50. The 900 told by b count only as its full 300, so the
    // ratio is 350 / 400 = 0.875.
    EXPECT_DOUBLE_EQ(loader.loadedRatio(), (50.0 + 300) / 400);
}

} // namespace
