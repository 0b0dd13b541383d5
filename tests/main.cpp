#include "runtime/Files.h"
#include "runtime/Single.h"

#include <cstdlib>
#include <gtest/gtest.h>

namespace {

// What the whole process shares is made anew for every test, and so is the storage folder.
class FreshSingles : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        auto& files = single<Files>();
        files.setStorageFolder(files.makeTemporaryFolder());
    }
    void OnTestEnd(const testing::TestInfo&) override { disposeSingles(); }
};

} // namespace

int main(int argc, char** argv) {
    setenv("SDL_VIDEODRIVER", "offscreen", 0); // draws without a window
    setenv("SDL_NO_SIGNAL_HANDLERS", "1", 0); // Ctrl-C ends it
    testing::InitGoogleTest(&argc, argv);
    testing::UnitTest::GetInstance()->listeners().Append(new FreshSingles);
    return RUN_ALL_TESTS();
}
