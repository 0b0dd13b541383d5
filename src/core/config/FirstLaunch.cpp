/*
 * Finds or creates the record of this installation, which is kept both in a file and in local
 * storage. A complete file wins over the copy, and the place that lacks the record in use is
 * written again from it. A new record is made and stored only when neither is complete and neither
 * failed to be read.
 */
#include "config/FirstLaunch.h"

#include "runtime/Dates.h"
#include "runtime/Device.h"
#include "runtime/Files.h"
#include "runtime/Random.h"
#include "util/Clock.h"
#include "util/ErrorFactory.h"
#include "util/JSONFileHelper.h"
#include "util/LocalStorage.h"

#include <nlohmann/json.hpp>

namespace {

constexpr auto FIRST_LAUNCH_INFO_FILE_PATH = "app-storage:/firstLaunch.json";

bool isComplete(JsonView record) {
    return record["firstLaunchDate"].present() && record["firstLaunchVersion"].present() &&
           record["deviceSeed"].present();
}

} // namespace

FirstLaunch readFirstLaunch() {
    const FileContent content = single<Files>().read(FIRST_LAUNCH_INFO_FILE_PATH);
    const JsonTree file = content ? JSONFileHelper::saveParse(content.bytes) : nullptr;
    const JsonTree copy = LocalStorage::getObject("firstLaunch");
    Json record = isComplete(file) ? *file : *copy;
    const bool isNow = !isComplete(record);
    // A missing file is normal at a first start; one that is there but can't be read may still
    // hold the seed.
    const bool unreadable = (!content && !content.missing) || !LocalStorage::readable();
    if (isNow && unreadable) { // a new seed in the file would lock the player out of his database
        ErrorFactory::reportError("FirstLaunch", "Can't read when this installation began!", content.error);
        // Serves this run alone: nothing is written, so the next start can still find the old
        // record.
        return {Clock::time(), single<Device>().applicationVersion(), single<IRandom>().next(), false, false};
    }
    if (isNow) {
        record = {{"firstLaunchDate", dateText(Clock::time())},
            {"firstLaunchVersion", single<Device>().applicationVersion()}, {"deviceSeed", single<IRandom>().next()}};
    }
    // A record that was found is already stored in one place; a new one counts as stored from the
    // first write that succeeds.
    bool isStored = !isNow;
    if (!isComplete(file)) {
        isStored |= JSONFileHelper::writeJSONFile(record, FIRST_LAUNCH_INFO_FILE_PATH);
    }
    if (*copy != record) {
        *copy = record;
        try {
            LocalStorage::persist();
            isStored = true;
        } catch (const Error&) { // it is in the log: who begins on a full disk plays all the same
        }
    }
    const JsonView view = record;
    // A date that can't be parsed becomes the present time, while version and seed stay as stored.
    return {parseDate(view["firstLaunchDate"].text()).value_or(Clock::time()), view["firstLaunchVersion"].text(),
        view["deviceSeed"].real(), isNow, isStored};
}
