/*
 * Checks what a settings store keeps when its file is written and read again, and what it does
 * with a file it can't use. The first test fills the store that open() shares and flushes it, then
 * reads the result through a second store constructed directly, so that the values come from the
 * file and not from memory. The second test puts unusable contents at FILE_PATH before it
 * constructs a store named "settings", so it depends on that name leading to that path.
 */
#include "runtime/KeyValueStore.h"
#include "runtime/Files.h"
#include "runtime/Single.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

namespace {

const std::string FILE_PATH = "app-storage:/settings.json";

TEST(KeyValueStore, KeepsEveryValueAsItIs) {
    const Json values = {{"null", nullptr}, {"false", false}, {"0", 0}, {"text", "0"}, {"real", 0.1 + 0.2},
        {"large", 1.7e308}, {"list", {1, "a", nullptr}}, {"object", {{"z", 1}, {"a", {{"b", true}}}}},
        {"date", dateJson(1.7e12)}, {"broken", "\xFF"}};
    auto& store = KeyValueStore::open("settings");
    for (const auto& [key, value] : values.items()) {
        store.set(key, std::make_shared<Json>(value));
    }
    store.set("gone", std::make_shared<Json>(1));
    store.remove("gone");
    // The change made through this second open() has to appear in what `store` flushes, so both
    // calls must give the same store.
    const JsonTree list = KeyValueStore::open("settings").get("list");
    list->push_back(2); // the stored value itself
    ASSERT_TRUE(store.flush());

    KeyValueStore reopened("settings");
    EXPECT_EQ(reopened.openingError(), "");
    EXPECT_EQ(reopened.get("gone"), nullptr);
    for (const char* key : {"null", "false", "0", "text", "real", "large", "object"}) {
        ASSERT_TRUE(reopened.get(key)) << key;
        EXPECT_EQ(*reopened.get(key), values[key]);
    }
    EXPECT_EQ(*reopened.get("list"), Json({1, "a", nullptr, 2}));
    EXPECT_EQ(JsonView(reopened.get("date")).date(), 1.7e12);
    EXPECT_EQ(JsonView(reopened.get("object")).date(), std::nullopt);
    EXPECT_EQ(JsonView(reopened.get("broken")).text(), "\uFFFD");
}

TEST(KeyValueStore, StartsEmptyWithoutLosingAnything) {
    auto& files = single<Files>();
    // Cut off, empty, and valid JSON that isn't an object.
    for (const std::string damaged : {"{\"a\": 1", "", "[1]"}) {
        files.write(FILE_PATH, damaged);
        KeyValueStore store("settings");
        EXPECT_NE(store.openingError(), "") << damaged;
        EXPECT_EQ(files.read(FILE_PATH + ".damaged").bytes, damaged);
        store.set("b", std::make_shared<Json>(2));
        EXPECT_TRUE(store.flush());
        EXPECT_TRUE(KeyValueStore("settings").get("b"));
    }
    // The file has to go first, as a folder of the same name takes its place.
    files.deleteFile(FILE_PATH);
    files.write(FILE_PATH + "/x", "a folder can't be read");
    KeyValueStore store("settings");
    EXPECT_NE(store.openingError(), "");
    EXPECT_TRUE(store.flush());
    EXPECT_TRUE(files.exists(FILE_PATH + "/x"));
}

} // namespace
