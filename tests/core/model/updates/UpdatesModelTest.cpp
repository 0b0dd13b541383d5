/*
 * Publishes updates on a pretend server, starts the game's update model against it and checks
 * which files the game would read. Installed files live in the storage and in the single
 * UpdatedAssets: start() replaces that object as a new process would, while restart() keeps it and
 * only lets it choose again. Both then check for updates and load what is offered. After that
 * read() tells the content of an updated file or that the packaged one is still in use.
 */
#include "model/updates/UpdatesModel.h"

#include "assets/UpdatedAssets.h"
#include "model/updates/UpdateAssetsAction.h"
#include "outside/OuterWorld.h"
#include "support/FullDisk.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"
#include "support/publishUpdate.h"
#include "util/Clock.h"
#include "util/replaceFirst.h"

#include <gtest/gtest.h>

namespace {

const UpdateServerConfig SERVER{"https://updates.test/", "https://updates.test/versions.json"};

class UpdatesModelTest : public testing::Test {
protected:
    UpdatesModelTest() { single<OuterWorld>(); }
    ~UpdatesModelTest() override { single<EventLoop>().disposeRunning(); }

    // A start of the game, as far as updates go.
    std::unique_ptr<UpdatesModel> start(const std::vector<UpdateServerConfig>& servers = {SERVER}) {
        setSingle(std::make_unique<UpdatedAssets>());
        return restart(servers);
    }
    // In the same process.
    std::unique_ptr<UpdatesModel> restart(const std::vector<UpdateServerConfig>& servers = {SERVER}) {
        single<UpdatedAssets>().choose();
        auto updates = std::make_unique<UpdatesModel>(servers);
        // Must be asked before the check, since a finished check changes the answer.
        _waited = updates->checkForUpdatesRequired();
        updates->checkForUpdates();
        _loop.wait(2s);
        EXPECT_TRUE(updates->checkForUpdatesComplete());
        if (updates->assetsUpdateAvailable()) {
            const auto update = updates->updateAssets();
            EXPECT_GE(update->loader().dataSize(), 0);
            bool loaded = false;
            // Loading also completes when the update fails, so this holds for the bad updates as
            // well; the tests tell success by what read() returns.
            update->loader().completeDelegate.addFunction({_listener.lifetime(), [&] { loaded = true; }});
            update->loader().load();
            _loop.wait(5s);
            EXPECT_TRUE(loaded);
        }
        return updates;
    }

    // What the game reads under this path, or "packaged".
    static std::string read(const std::string& path) {
        // A path that comes back unchanged has no updated file.
        const std::string place = single<UpdatedAssets>().locate(path);
        return place == path ? "packaged" : single<Files>().read(place).bytes;
    }

    ManualLoop _loop;
    RecordedLog _log;
    Disposable _listener;
    bool _waited = false; // whether the start had to wait for the check
};

TEST_F(UpdatesModelTest, BringsNewFilesAndKeepsOlderOnes) {
    start();
    EXPECT_TRUE(_waited) << "nothing was ever checked";
    start();
    EXPECT_FALSE(_waited);
    // The startup configuration has been read by the time an update arrives, so this file asks for
    // a restart, while the text file of version 1.2 below doesn't.
    publishUpdate("1.1", {{"assets/a.json", "[1]"}, {"assets/startupConfig_production.json", "{}"}});
    EXPECT_TRUE(start()->restartRequired());
    EXPECT_EQ(read("assets/a.json"), "[1]");
    EXPECT_EQ(read("assets/b.txt"), "packaged");
    // The size is no number here, and the file must be taken all the same. It is also the only
    // file of 1.2, so the one from 1.1 has to stay.
    publishUpdate("1.2", {{"assets/b.txt", "new", "3 bytes"}});
    const auto updates = start();
    EXPECT_FALSE(updates->restartRequired());
    EXPECT_EQ(read("assets/a.json"), "[1]");
    EXPECT_EQ(read("assets/b.txt"), "new");
    EXPECT_EQ(updates->versionDescription(), single<Device>().applicationVersion() + " (1.2)");
    // A last check that lies 6 days back is too old to start without a new one.
    _loop.advance(6 * 24h);
    start();
    EXPECT_TRUE(_waited);
    // The wall clock goes back by 30 days, which puts the last check into the future. Its age says
    // nothing then, and the start must wait.
    _loop.time().setWallTime(_loop.time().wallTime() - Timers::Delay(30 * 24h).count());
    Clock::setTime(0);
    start();
    EXPECT_TRUE(_waited) << "the last check was told a wrong time";
}

TEST_F(UpdatesModelTest, ABadUpdateChangesNothingAndAMendedOneFollows) {
    const std::string package = single<Files>().makeTemporaryFolder();
    single<Files>().setInstallFolder(package);
    // An update may bring an empty object where the packaged file is empty too, but not in place
    // of one with content.
    single<Files>().write(package + "assets/full.json", R"({"quests": [1]})");
    single<Files>().write(package + "assets/empty.json", "{}");
    publishUpdate("1.1", {{"assets/a.json", "[1]"}, {"assets/empty.json", "{}"}});
    start();
    EXPECT_EQ(read("assets/empty.json"), "{}");
    // Where a good file comes first, it would show up as "[2]" if an update were installed in
    // part. The bad ones are cut short, smaller than announced, no JSON, emptied, or lie outside
    // the assets.
    const std::vector<PublishedFile> badFiles[] = {
        {{"assets/b.json", "[2]"}, {"assets/a.json", "{\"cut"}},
        {{"assets/b.json", "[2]"}, {"assets/picture.jpg", "cut", 1000}},
        {{"assets/b.json", "<html>sorry</html>"}},
        {{"assets/b.json", "[2]"}, {"assets/full.json", "{}"}},
        {{"assets/b.json", "[2]"}, {"assets/full.json", "null"}},
        {{"../b.json", "[2]"}},
        {{"assets/../../b.json", "[2]"}},
        {{"/etc/b.json", "[2]"}},
        {{"game.sdb", "[2]"}},
    };
    for (int i = 0; i < static_cast<int>(std::size(badFiles)); ++i) {
        SCOPED_TRACE(badFiles[i].back().path + " " + badFiles[i].back().content);
        const bool isUpdate = badFiles[i].front().path.starts_with("assets/b"); // the others name no packaged file
        const std::string before = read("assets/a.json");
        // Each round takes two numbers, a bad update and its successor: 1.2 and 1.3, then 1.4 and
        // 1.5. From the fifth round on this needs 1.10 to be above 1.9.
        publishUpdate("1." + std::to_string(2 * i + 2), badFiles[i]);
        start();
        EXPECT_EQ(read("assets/a.json"), before);
        EXPECT_EQ(read("assets/b.json"), "packaged");
        publishUpdate("1." + std::to_string(2 * i + 3), {{"assets/a.json", std::to_string(i)}});
        start();
        // After a failed update the start waits for a better one. A list with a forbidden path has
        // not counted as an update, so nothing is waited for.
        EXPECT_EQ(_waited, isUpdate);
        EXPECT_EQ(read("assets/a.json"), std::to_string(i));
    }
}

TEST_F(UpdatesModelTest, TheFirstErrorEndsAnUpdateUntilAnotherOneComes) {
    publishUpdate("1.1", {{"assets/a.json", "[1]"}, {"assets/b.json", "[1]"}});
    // Being killed alone doesn't reject an update, however often it happens; only reject() does.
    for (int i = 0; i < 5; ++i) { // each of them killed while it loads
        start();
        EXPECT_EQ(read("assets/a.json"), "[1]");
    }
    // The files in use stay until the next start, so that one run never mixes two sets.
    single<UpdatedAssets>().reject();
    EXPECT_EQ(read("assets/a.json"), "[1]") << "the packaged files have come in the middle of a run";
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(start()->versionDescription(), single<Device>().applicationVersion());
        EXPECT_EQ(read("assets/a.json"), "packaged");
    }
    // The server still offers the rejected update, but no start waits for it again.
    EXPECT_FALSE(_waited);
    for (const std::string version : {"1.1", "1.2"}) { // mended under its old name, and a newer one
        // The new content makes it another update even under the number 1.1. It doesn't bring the
        // second file, which must not return from the rejected set.
        publishUpdate(version, {{"assets/a.json", "[22]", 4}});
        start();
        EXPECT_EQ(read("assets/a.json"), "[22]");
        EXPECT_EQ(read("assets/b.json"), "packaged");
        // Leaves the next round with a rejected update again.
        single<UpdatedAssets>().reject();
    }
}

// A server may name new addresses at each reading, or offer one bad update after the other.
TEST_F(UpdatesModelTest, APlayerMeetsOneBadUpdateInAStart) {
    // Publishes one file under the given address and makes an action for it without any list of
    // versions, so that the address alone differs between two calls.
    const auto update = [](const std::string& address) {
        const std::string url = "https://updates.test/" + address;
        single<Files>().write("app-storage:/outside/updates/" + address, "[1]");
        return create<UpdateAssetsAction>(
            Version("1.1"), std::vector{AssetVersionInfo{Version("1.1"), "assets/a.json", url, 0}});
    };
    update("a?signature=1")->perform();
    _loop.wait(5s);
    EXPECT_EQ(read("assets/a.json"), "[1]");
    single<UpdatedAssets>().reject();
    setSingle(std::make_unique<UpdatedAssets>());
    // The folder and the signature have changed, yet it is known as the update rejected above,
    // also by an object that has read the rejection from the storage.
    EXPECT_FALSE(update("mirror/a?signature=2")->isWanted());

    publishUpdate("1.2", {{"assets/a.json", "[2]"}});
    start();
    single<UpdatedAssets>().reject();
    publishUpdate("1.3", {{"assets/a.json", "[3]"}});
    // In the same process even a newer version has to wait after a rejection. The start below is
    // the first to take it.
    restart();
    EXPECT_EQ(read("assets/a.json"), "packaged");
    start();
    EXPECT_TRUE(_waited);
    EXPECT_EQ(read("assets/a.json"), "[3]");
}

// Whatever their order, in the list and in time.
TEST_F(UpdatesModelTest, NoRejectedUpdateComesBack) {
    const PublishedFile a{"assets/a.json", "[1]"};
    const PublishedFile b{"assets/b.json", "[2]"};
    // The same two files are accepted under 1.2 although 1.1 was rejected, so the version belongs
    // to what is remembered.
    for (const std::string version : {"1.1", "1.2"}) {
        publishUpdate(version, {a, b});
        start();
        EXPECT_EQ(read(a.path), a.content);
        single<UpdatedAssets>().reject();
    }
    // Both rejections must be remembered and not just the last one, and the order of the files in
    // the list must not matter.
    for (const std::string version : {"1.1", "1.2"}) {
        publishUpdate(version, {b, a});
        start();
        EXPECT_EQ(read(a.path), "packaged") << version;
    }
}

// As no number would be above it.
TEST_F(UpdatesModelTest, ASetWithoutAVersionBarsNoneThatFollows) {
    const std::string path = "app-storage:/outside/updates/versions.json";
    // Each is a piece of JSON that takes the place of the version, with its quotes where it is a
    // string.
    for (const std::string wrong : {R"("")", R"("1..0")", R"("v1.0")", "null", "true", "{}"}) {
        publishUpdate("1.1", {{"assets/a.json", "[1]"}});
        std::string versions = single<Files>().read(path).bytes;
        // Fails if the text isn't found, as the test would otherwise go on with a correct version.
        ASSERT_TRUE(replaceFirst(versions, R"("assetsVersion":"1.1")", R"("assetsVersion":)" + wrong));
        single<Files>().write(path, versions);
        EXPECT_EQ(start()->versionDescription(), single<Device>().applicationVersion()) << wrong;
    }
    publishUpdate("1.1", {{"assets/a.json", "[1]"}});
    start();
    EXPECT_EQ(read("assets/a.json"), "[1]");
}

TEST_F(UpdatesModelTest, AnUpdateEndsAlsoWhereItsRecordCannotBeKept) {
    publishUpdate("1.1", {{"assets/a.json", "[1]"}});
    start();
    // An ordinary file now takes the place of the record, which therefore can't be written. The
    // rejection still has to reach the next start.
    single<Files>().write("app-storage:/assets/rejected", "in the way");
    EXPECT_TRUE(single<UpdatedAssets>().reject());
    setSingle(std::make_unique<UpdatedAssets>());
    EXPECT_EQ(read("assets/a.json"), "packaged");
}

// Else the game could no longer save anything, in this start and in all that follow.
TEST_F(UpdatesModelTest, AnUpdateThatTheDiskHasNoRoomForLeavesNothingThere) {
    // The first file is larger than the room on the disk. The second one has a single byte but
    // announces a huge size, so it must be refused by what is announced.
    const PublishedFile tooLarge[] = {{"assets/b.txt", std::string(5000, 'b')}, {"assets/b.txt", "b", 1e18}};
    for (const PublishedFile& file : tooLarge) {
        publishUpdate("1.1", {{"assets/a.txt", "a"}, file});
        // Comes after publishing, which writes to the disk as well.
        const FullDisk disk(3000);
        start();
        EXPECT_EQ(read("assets/a.txt"), "packaged");
        EXPECT_FALSE(single<Files>().exists("app-storage:/assets/a"));
    }
}

TEST_F(UpdatesModelTest, TheStartWaitsForNoUpdateWithoutFiles) {
    publishUpdate("1.1", {});
    start();
    // This is the second start; the first has already met the empty set, and it must not be
    // offered again.
    EXPECT_FALSE(start()->assetsUpdateAvailable());
    EXPECT_FALSE(_waited);
}

// They may come from an update.
TEST_F(UpdatesModelTest, AWrongAddressIsNotTheLastOneThatIsAsked) {
    const std::string base = SERVER.baseUrl;
    const std::string folder = "app-storage:/outside/updates/";
    single<Files>().write(folder + "page", "<html>Welcome</html>");
    // It names only an application version far above this one, so it holds no update of the assets
    // for the running game.
    single<Files>().write(
        folder + "newer.json", R"({"1000": {"releaseNotes": "x", "assetsVersion": "1", "assetsChangelist": "x"}})");
    // The first three fail at the file of versions. The others name the right one, but their list
    // of files is looked for under a wrong base address, where it is missing, a web page, an
    // object or an empty list.
    const UpdateServerConfig wrongServers[] = {
        {base, base + "gone.json"},
        {base, base + "page"},
        {base, base + "newer.json"},
        {base + "gone/", SERVER.versionsFileUrl},
        {base + "pages/", SERVER.versionsFileUrl},
        {base + "objects/", SERVER.versionsFileUrl},
        {base + "lists/", SERVER.versionsFileUrl},
    };
    for (int i = 0; i < static_cast<int>(std::size(wrongServers)); ++i) {
        const UpdateServerConfig& wrong = wrongServers[i];
        // The number rises with each round, as a version that is already installed would not be
        // loaded again. The file holds the same number, so a leftover from the round before would
        // be noticed.
        const std::string version = "1." + std::to_string(i);
        single<Files>().write(folder + "pages/" + version + ".json", "<html>Welcome</html>");
        single<Files>().write(folder + "objects/" + version + ".json", "{}");
        single<Files>().write(folder + "lists/" + version + ".json", "[]");
        publishUpdate(version, {{"assets/a.json", version}});
        start({wrong, SERVER});
        EXPECT_EQ(read("assets/a.json"), version) << wrong.baseUrl << " " << wrong.versionsFileUrl;
    }
    // Or the servers have moved, and leave out what hardly anybody plays any more.
    EXPECT_TRUE(start({{base, base + "newer.json"}, {base, base + "gone.json"}})->applicationUpdateAvailable());
}

TEST_F(UpdatesModelTest, TheStartWaitsForNoServerForLong) {
    auto& servers = single<OuterWorld>().servers;
    // Made without start(), which expects the check to be over after 2 seconds.
    UpdatesModel updates({SERVER});
    publishUpdate("1.1", {{"assets/a.json", "[1]"}, {"assets/b.json", "[2]"}});
    servers.setTrouble(Trouble::SLOW, 4);
    updates.checkForUpdates();
    // The check counts as complete after this time even if the server hasn't answered, so that the
    // game can begin.
    _loop.wait(15s);
    EXPECT_TRUE(updates.checkForUpdatesComplete());
    servers.setTrouble(Trouble::SLOW, 0);
    // Lets late answers arrive before the same model checks once more, which must work as usual.
    _loop.wait(30s);

    updates.checkForUpdates();
    _loop.wait(15s);
    ASSERT_TRUE(updates.assetsUpdateAvailable());
    // The first file loads and the second never comes. The update has to give up within 11 seconds
    // and must not leave the first one in use.
    servers.setTrouble(Trouble::SILENT, 100, "https://updates.test/1.1/1"); // the second file
    const auto update = updates.updateAssets();
    _loop.wait(11s);
    EXPECT_TRUE(update->complete());
    EXPECT_FALSE(update->success());
    EXPECT_EQ(read("assets/a.json"), "packaged");
}

} // namespace
