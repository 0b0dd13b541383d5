/*
 * Tests what outlasts a run of the program: stored objects, the developer's clock shift and JSON
 * files. The fixture gives the shared Files a temporary folder; restart disposes the singles and
 * points the new Files to the same folder, so what a test finds afterwards must have come from
 * disk.
 */
#include "runtime/Files.h"
#include "runtime/Single.h"
#include "support/ManualLoop.h"
#include "support/RecordedLog.h"
#include "util/Clock.h"
#include "util/DevClockHelper.h"
#include "util/JSONFileHelper.h"
#include "util/LocalStorage.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

namespace {

class StorageTest : public testing::Test {
protected:
    StorageTest() { single<Files>().setStorageFolder(_folder); }

    // As after the end of the process: all but the files is new.
    void restart() {
        disposeSingles();
        single<Files>().setStorageFolder(_folder);
        Log::loggers().clear();
    }

    RecordedLog _log;
    Files _files;
    std::string _folder = _files.makeTemporaryFolder();
};

TEST_F(StorageTest, RemembersWhatWasPersisted) {
    const JsonTree group = LocalStorage::getObject("group", std::make_shared<Json>(Json{{"name", "A"}}));
    // The name is known by now, so the default 0 is ignored and the same tree comes back.
    EXPECT_EQ(LocalStorage::getObject("group", std::make_shared<Json>(0)), group);
    EXPECT_TRUE(LocalStorage::getObject("none")->is_null());
    EXPECT_EQ(*LocalStorage::getObject("none", std::make_shared<Json>(5)), 5);
    (*group)["name"] = "B";
    // group points to the stored tree itself, so the change above is written without being set
    // again.
    LocalStorage::persist();

    restart();
    EXPECT_EQ(*LocalStorage::getObject("group"), Json({{"name", "B"}}));
}

TEST_F(StorageTest, StartsAnewBesideADamagedStore) {
    // The JSON breaks off inside a key, so reading fails once, the default is taken and persist
    // can replace the file.
    single<Files>().write("app-storage:/LotusReach.json", "{\"gro");
    EXPECT_EQ(*LocalStorage::getObject("group", std::make_shared<Json>(1)), 1);
    EXPECT_EQ(_log.count("ERROR LocalStorage Can't get shared object!"), 1u);
    LocalStorage::persist();
    restart();
    EXPECT_EQ(*LocalStorage::getObject("group"), 1);
}

TEST_F(StorageTest, KeepsTheDevelopersTime) {
    ManualLoop loop;
    const double now = loop.time().wallTime();
    DevClockHelper::initClockDevDiff();
    EXPECT_EQ(Clock::time(), now);
    DevClockHelper::setDevDiff(5000);
    // Replaces the 5000 and doesn't add to it: the result is now + 3000, not now + 8000.
    DevClockHelper::setDevDiff(3000);
    EXPECT_EQ(Clock::time(), now + 3000);

    restart();
    ManualLoop nextLoop;
    DevClockHelper::initClockDevDiff();
    EXPECT_EQ(Clock::time(), now + 3000);
}

TEST_F(StorageTest, ReadsAndWritesJsonFiles) {
    const std::string path = "app-storage:/launch.json";
    EXPECT_EQ(JSONFileHelper::parseFile(path), nullptr);
    EXPECT_EQ(_log.text(), "") << "a missing file is no failure";

    const Json data = {{"z", 1.5}, {"a", {nullptr, "ü"}}};
    EXPECT_TRUE(JSONFileHelper::writeJSONFile(data, path));
    EXPECT_EQ(*JSONFileHelper::parseFile(path), data);
    // Keys keep the order they were given in, z before a.
    EXPECT_EQ(single<Files>().read(path).bytes, "{\"z\":1.5,\"a\":[null,\"ü\"]}");

    single<Files>().write(path, "{\"a\":");
    EXPECT_EQ(JSONFileHelper::parseFile(path), nullptr);
    EXPECT_EQ(_log.count("ERROR JSONFileHelper Failed to parse file!"), 1u);
    // A file can't serve as a folder, so nothing can be written to this path.
    EXPECT_FALSE(JSONFileHelper::writeJSONFile(data, path + "/file"));
    EXPECT_EQ(_log.count("ERROR JSONFileHelper Failed to write file! " + _folder), 1u);
    EXPECT_EQ(JSONFileHelper::saveParse("[1"), nullptr);
    EXPECT_EQ(_log.count("ERROR JSONFileHelper Failed to parse JSON! [1"), 1u);
}

} // namespace
