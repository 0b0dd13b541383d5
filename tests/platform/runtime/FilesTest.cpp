/*
 * Works on real files in a temporary folder with an install and a storage root. Relative paths
 * lead to the first, app-storage: paths to the second, and absolute ones are taken as they are.
 * Failures come back as a `FileResult` whose `missing` tells an absent file from one that can't be
 * used.
 */
#include "runtime/Files.h"
#include "support/FullDisk.h"

#include <filesystem>
#include <gtest/gtest.h>
#include <unistd.h>

namespace {

class FilesTest : public testing::Test {
protected:
    FilesTest() {
        _files.setInstallFolder(_folder + "install");
        _files.setStorageFolder(_folder + "storage");
    }

    std::size_t filesInStorage() const {
        std::size_t count = 0;
        // Looks into all subfolders, so that a leftover under any name is counted.
        for (const auto& entry : std::filesystem::recursive_directory_iterator(_folder + "storage")) {
            count += entry.is_regular_file();
        }
        return count;
    }

    Files _files;
    // Made with `_files`, which therefore has to be declared first.
    std::string _folder = _files.makeTemporaryFolder();
};

TEST_F(FilesTest, KeepEachPathUnderItsRoot) {
    EXPECT_TRUE(_files.write(_folder + "install/assets/a.json", "installed"));
    EXPECT_TRUE(_files.write("app-storage:/assets/a.json", "updated"));
    EXPECT_EQ(_files.read("assets/a.json").bytes, "installed");
    EXPECT_EQ(_files.read("app-storage:/assets/a.json").bytes, "updated");
    EXPECT_EQ(_files.read(_folder + "storage/assets/a.json").bytes, "updated");
    // The second slash doesn't lead to the root of the disk: the path stays in the storage folder.
    EXPECT_EQ(_files.location("app-storage://etc/a"), _folder + "storage/etc/a");
    EXPECT_NE(_files.makeTemporaryFolder(), _folder);
}

TEST_F(FilesTest, HoldNothingWithoutAStorageFolder) {
    Files files;
    // Nobody can create folders in /proc, so this leaves the object without storage. Reads then
    // find nothing, and claiming still succeeds, so the game can start.
    EXPECT_FALSE(files.setStorageFolder("/proc/nowhere"));
    EXPECT_FALSE(files.write("app-storage:/a.json", "lost"));
    EXPECT_TRUE(files.read("app-storage:/a.json").missing);
    EXPECT_TRUE(files.claimStorage());
}

// As on a disk that is read-only: nobody shall think that all he had is gone.
TEST_F(FilesTest, ReadAStorageFolderThatCantBeWritten) {
    const std::string file = "app-storage:/a.json";
    ASSERT_TRUE(_files.write(file, "won"));
    // Opened for everybody, since the check below may run as another user who has to get through
    // to the storage folder.
    std::filesystem::permissions(_folder, std::filesystem::perms(0755));
    std::filesystem::permissions(_folder + "storage", std::filesystem::perms(0555));
    std::filesystem::permissions(_files.location(file), std::filesystem::perms(0444));
    const auto start = [&] {
        // Runs in the child process of EXPECT_EXIT, so the test itself keeps its rights. Where it
        // isn't root the call fails, and the permissions apply anyway.
        [[maybe_unused]] const int failure = setuid(65534); // root may write everywhere
        Files files;
        const bool canWrite = bool(files.setStorageFolder(_folder + "storage"));
        // Leaves at once, without running destructors or exit handlers in the child; the exit code
        // carries the result.
        _exit(!canWrite && files.read(file).bytes == "won" ? 0 : 1);
    };
    EXPECT_EXIT(start(), testing::ExitedWithCode(0), "");
    // Writable again, so that the folder can be cleared away.
    std::filesystem::permissions(_folder + "storage", std::filesystem::perms(0755));
}

TEST_F(FilesTest, MoveOverWhatIsThere) {
    const std::string download = _folder + "download";
    ASSERT_TRUE(_files.write(download, "new"));
    ASSERT_TRUE(_files.write("app-storage:/a/b", "old"));
    // The target exists already and is replaced; the source is gone afterwards.
    EXPECT_TRUE(_files.move(download, "app-storage:/a/b"));
    EXPECT_EQ(_files.read("app-storage:/a/b").bytes, "new");
    EXPECT_FALSE(_files.exists(download));
    EXPECT_TRUE(_files.deleteFolder("app-storage:/a"));
    EXPECT_FALSE(_files.exists("app-storage:/a"));
}

TEST_F(FilesTest, TellTheMissingFromTheUnreadable) {
    ASSERT_TRUE(_files.write("app-storage:/folder/file", ""));
    // A path that leads through a file counts as missing too. A folder in the place of a file is
    // there, so it fails without being missing.
    const struct {
        FileResult result;
        bool missing;
    } failures[] = {
        {_files.read("assets/none"), true},
        {_files.read("app-storage:/folder/file/none"), true},
        {_files.read("app-storage:/folder"), false},
        {_files.write("app-storage:/folder", "x"), false},
        {_files.move("assets/none", "app-storage:/x"), true},
        {_files.deleteFile("assets/none"), true},
        {_files.deleteFolder("assets/none"), true},
    };
    for (const auto& [result, missing] : failures) {
        EXPECT_NE(result.error, "") << &result - &failures[0].result;
        EXPECT_EQ(result.missing, missing) << result.error;
    }
}

TEST_F(FilesTest, BelongToOneGameAtATime) {
    EXPECT_TRUE(_files.claimStorage());
    {
        Files other;
        other.setStorageFolder(_folder + "storage");
        // The claim holds between two objects of one process as well, and belongs to the folder:
        // with another folder the same object succeeds.
        EXPECT_FALSE(other.claimStorage());
        other.setStorageFolder(_folder + "elsewhere");
        EXPECT_TRUE(other.claimStorage());
    }
}

TEST_F(FilesTest, KeepTheOldContentOnAFullDisk) {
    const std::string path = "app-storage:/save";
    ASSERT_TRUE(_files.write(path, "old"));
    {
        // Room for 1000 bytes against the 5000 to be written. The disk is full only within this
        // block.
        const FullDisk disk(1000);
        EXPECT_NE(_files.write(path, std::string(5000, 'x')).error, "");
    }
    EXPECT_EQ(_files.read(path).bytes, "old");
    // Just the old file: the failed write leaves no half-written one behind.
    EXPECT_EQ(filesInStorage(), 1u);
}

} // namespace
