/*
 * Picks the test group of an installation. A name locked in local storage wins outright; otherwise
 * the groups of the file are tried in their order, and the first whose conditions all hold is
 * taken. Conditions compare the version of the app or facts of the first launch with an optional
 * lower and upper bound, both inclusive.
 */
#include "util/TestGroupsHelper.h"

#include "assets/UpdatedAssets.h"
#include "config/FirstLaunch.h"
#include "runtime/Dates.h"
#include "runtime/Device.h"
#include "runtime/JsonView.h"
#include "runtime/Single.h"
#include "util/JSONFileHelper.h"
#include "util/LocalStorage.h"
#include "util/Version.h"
#include "util/log/Log.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <nlohmann/json.hpp>
#include <vector>

namespace {

const std::string TEST_GROUPS_CONFIG_FILE_PATH = "assets/testGroups.json";

JsonTree readGroupsFile() {
    auto& updated = single<UpdatedAssets>();
    const std::string path = updated.locate(TEST_GROUPS_CONFIG_FILE_PATH);
    const JsonTree file = JSONFileHelper::parseFile(path);
    // A null from the bundled path is final, since there is nothing left to fall back on.
    if (file || path == TEST_GROUPS_CONFIG_FILE_PATH) {
        return file;
    }
    // An updated file that cannot be parsed makes the whole update be rejected, and the bundled
    // file is read in its place.
    updated.reject();
    return JSONFileHelper::parseFile(TEST_GROUPS_CONFIG_FILE_PATH);
}

std::vector<JsonView> groupsOf(JsonView file) {
    std::vector<JsonView> groups = file["testGroups"].elements();
    // A group without conditions has to go, because all_of holds for an empty list and the group
    // would take everybody.
    std::erase_if(
        groups, [](JsonView group) { return !group["name"].present() || group["conditions"].elements().empty(); });
    return groups;
}

JsonTree lockedGroup() {
    // The default has the key with a null name, which reads as no lock.
    return LocalStorage::getObject("lockedTestGroup", std::make_shared<Json>(Json{{"lockedTestGroupName", nullptr}}));
}

bool isWithin(const Version& value, JsonView condition) {
    const JsonView min = condition["minValue"];
    const JsonView max = condition["maxValue"];
    // A missing bound is no limit. With "minValue" 1.2 and "maxValue" 1.4, both 1.2 and 1.4 are
    // within.
    return !(min.present() && Version(min.text()) > value) && !(max.present() && Version(max.text()) < value);
}

// A bound that is not a number is no limit.
bool isWithin(double value, double min, double max) {
    return (std::isnan(min) || value >= min) && (std::isnan(max) || value <= max);
}

// The beginning of a day written as "31.12.2015".
double dayOf(JsonView bound) {
    int day = 0;
    int month = 0;
    int year = 0;
    char rest = 0;
    // The last %c catches anything after the year: "31.12.2015" fills three fields and passes,
    // "31.12.2015x" fills four and is no day.
    const bool isDay =
        bound.present() && std::sscanf(bound.text().c_str(), "%d.%d.%d%c", &day, &month, &year, &rest) == 3;
    return isDay ? localMidnight(day, month, year) : NAN;
}

bool holds(JsonView condition, const FirstLaunch& firstLaunch) {
    // A key that is missing or no text becomes empty, and the condition then fails at the end.
    const std::string key = condition["key"].isText() ? condition["key"].text() : "";
    const JsonView min = condition["minValue"];
    const JsonView max = condition["maxValue"];
    if (key == "appVersion") {
        return isWithin(Version(single<Device>().applicationVersion()), condition);
    }
    if (key == "firstLaunchVersion") {
        return isWithin(Version(firstLaunch.version), condition);
    }
    if (key == "firstLaunchDate") {
        // The upper bound is the beginning of its day too: with "31.12.2015" as "maxValue", a
        // first launch at noon of that day is already outside.
        return isWithin(firstLaunch.date, dayOf(min), dayOf(max));
    }
    if (key == "deviceSeed") {
        return isWithin(firstLaunch.deviceSeed, min.real(), max.real());
    }
    if (!key.empty()) {
        Log::w("TestGroupsHelper", "Unknown condition key!", key);
    }
    // An unknown key is logged and counts as met, so the other conditions of the group decide.
    return !key.empty();
}

} // namespace

std::optional<std::string> TestGroupsHelper::getTestGroupName(const FirstLaunch& firstLaunch) {
    const JsonTree locked = lockedGroup();
    if (const JsonView name = JsonView(locked)["lockedTestGroupName"]; name.truthy()) {
        return name.text();
    }
    const JsonTree file = readGroupsFile();
    // Order in the file matters: where two groups would both take an installation, the earlier one
    // gets it.
    for (const JsonView group : groupsOf(file)) {
        const auto conditions = group["conditions"].elements();
        if (std::ranges::all_of(conditions, [&](JsonView condition) { return holds(condition, firstLaunch); })) {
            return group["name"].text();
        }
    }
    return {};
}

// Changes the stored object in place and then saves it. A null name is not truthy, so
// getTestGroupName goes back to the conditions.
void TestGroupsHelper::lockTestGroup(const std::optional<std::string>& groupName) {
    (*lockedGroup())["lockedTestGroupName"] = groupName ? Json(*groupName) : Json();
    LocalStorage::persist();
}
