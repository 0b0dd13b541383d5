/*
 * One function installs version after version without end until its process is killed, and the
 * test then reads the files as the next start would. Each file holds the number of the version
 * that brought it, which makes a mixture of two versions visible.
 */
#include "assets/UpdatedAssets.h"
#include "model/updates/UpdateAssetsAction.h"
#include "outside/OuterWorld.h"
#include "runtime/EventLoop.h"
#include "runtime/Files.h"
#include "runtime/Random.h"
#include "support/MemoryFolder.h"
#include "support/playAndKill.h"
#include "util/log/Log.h"

#include <gtest/gtest.h>
#include <unistd.h>

// A game is killed again and again while it updates its files. At the next start they are all old or all new.

namespace {

constexpr int FILES = 20;

std::string pathOf(int file) { return "assets/" + std::to_string(file) + ".json"; }

// Each version changes every second file.
std::vector<AssetVersionInfo> changelist(int version) {
    // Version 3 brings the files 1, 3, 5 and so on up to 19. They share one address and therefore
    // one content, the number 3.
    std::vector<AssetVersionInfo> files;
    for (int file = version % 2; file < FILES; file += 2) {
        files.push_back({Version("1." + std::to_string(version)), pathOf(file),
            "https://updates.test/" + std::to_string(version), 0});
    }
    return files;
}

[[noreturn]] void updateForEver(int pipe, const std::string& folder, int version) {
    Log::loggers().clear();
    single<Files>().setStorageFolder(folder);
    // Without waiting for answers, more of the kills fall into the writing of files.
    single<OuterWorld>().servers.answerTime = 0ms;
    for (;; ++version) {
        single<Files>().write("app-storage:/outside/updates/" + std::to_string(version), std::to_string(version));
        const auto update =
            performAction<UpdateAssetsAction>(Version("1." + std::to_string(version)), changelist(version));
        while (!update->complete()) {
            single<EventLoop>().turn();
        }
        [[maybe_unused]] const auto written = write(pipe, "updated", 7);
    }
}

TEST(KilledGameUpdate, LeavesAllFilesOldOrAllNew) {
    const MemoryFolder folder;
    SystemRandom random;
    int version = 0;
    for (int life = 0; life < 50; ++life) {
        const std::chrono::microseconds time(random.index(60'000));
        playAndKill(
            [&](int pipe) { updateForEver(pipe, folder.path, version + 1); }, time, life % 2 == 0 ? "updated" : "");

        single<Files>().setStorageFolder(folder.path);
        const UpdatedAssets updated;
        const auto valueOf = [&](int file) { return single<Files>().read(updated.locate(pathOf(file))).bytes; };
        // The newest version has written either file 0 or file 1, whichever is its first. The
        // leading zero gives stoi() a digit where a file is still empty, and changes no other
        // number.
        const int newest = std::max(std::stoi("0" + valueOf(0)), std::stoi("0" + valueOf(1)));
        ASSERT_EQ(updated.assetsVersion()->toString(), "1." + std::to_string(newest));
        for (int file = newest % 2; file < FILES; file += 2) {
            ASSERT_EQ(valueOf(file), std::to_string(newest)) << "life " << life << ", file " << file;
        }
        // The other half comes from an earlier version and must be of one kind as well.
        for (int file = (newest + 1) % 2; file < FILES; file += 2) {
            ASSERT_EQ(valueOf(file), valueOf((newest + 1) % 2)) << "life " << life << ", file " << file;
        }
        // The next life goes on above this version, so that its updates are new ones.
        version = newest;
    }
    EXPECT_GT(version, 1) << "no later life has lasted for an update";
}

} // namespace
