/*
 * Keeps the time of installation, the number of sessions and the plays of each level in a
 * key-value store. Reads go through storedValue(), which first puts a default in place, so a new
 * device needs no path of its own. initialize() must run before dsi() is asked, because that text
 * lives in memory and is worked out there. Changes are flushed by save().
 */
#include "tracking/ActionsTrackerHelperStorage.h"

#include "runtime/EventLoop.h"
#include "runtime/KeyValueStore.h"
#include "runtime/Single.h"
#include "util/log/Log.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>

namespace {

const std::string INSTALL_DATE_TIME_KEY = "INSTALL_DATE_TIME_KEY";
const std::string LEVEL_TIMES_PLAYED = "LEVEL_TIMES_PLAYED";
const std::string SESSIONS = "SESSIONS";

struct DaysSinceInstall {
    std::string text; // known from the start on
};

// Under this name the devices of all players have it.
KeyValueStore& trackingStore() { return KeyValueStore::open("LotusReachTracking"); }

// The default is put into the store and not just returned. So the time passed at the first
// initialize() stays as the time of installation, and later calls with a newer time get the old
// one back.
JsonTree storedValue(const std::string& key, const Json& valueAtFirst) {
    if (!trackingStore().get(key)) {
        trackingStore().set(key, std::make_shared<Json>(valueAtFirst));
    }
    return trackingStore().get(key);
}

// A full disk is no reason to stop the game.
void save() {
    if (const FileResult result = trackingStore().flush(); !result) {
        Log::w("ActionsTrackerHelperStorage", "Can't save!", result.error);
    }
}

} // namespace

void ActionsTrackerHelperStorage::initialize() {
    constexpr double DAY = 24 * 3600 * 1000.0;
    const double now = single<EventLoop>().time().wallTime();
    const double installed = JsonView(storedValue(INSTALL_DATE_TIME_KEY, now)).real();
    // Both times are in milliseconds. 2.9 days are cut to 2 and give "dsi_2"; a clock set back to
    // before the installation would give a negative number and is held at 0.
    const double days = std::max(0.0, std::floor((now - installed) / DAY)); // the device's clock may be wrong
    single<DaysSinceInstall>().text = "dsi_" + std::to_string(static_cast<long>(days));
    // sessions() starts from 0, so the first start is stored as 1.
    trackingStore().set(SESSIONS, std::make_shared<Json>(sessions() + 1));
    save();
}

unsigned ActionsTrackerHelperStorage::sessions() { return JsonView(storedValue(SESSIONS, 0)).uint32(); }

std::string ActionsTrackerHelperStorage::dsi() { return single<DaysSinceInstall>().text; }

unsigned ActionsTrackerHelperStorage::getLevelPlayedCount(int levelIndex) {
    const JsonTree counts = storedValue(LEVEL_TIMES_PLAYED, Json::object());
    return JsonView(counts)[std::to_string(levelIndex)].uint32();
}

// JSON keys are strings, so index 11 is kept under "11". Reading and writing must form the key in
// the same way, or the count would start over.
void ActionsTrackerHelperStorage::addLevelPlayedCount(int levelIndex) {
    const unsigned count = getLevelPlayedCount(levelIndex) + 1;
    (*storedValue(LEVEL_TIMES_PLAYED, Json::object()))[std::to_string(levelIndex)] = count;
    save();
}
