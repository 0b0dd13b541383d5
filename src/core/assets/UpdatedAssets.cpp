/*
 * Keeps the update in force as a JSON record on the device and as _set in memory, where locate()
 * looks paths up. choose() reads the record, switchTo() replaces it and remove() drops both.
 * reject() takes away only the record, so the current run keeps reading one consistent set until
 * the next choose().
 */
#include "assets/UpdatedAssets.h"

#include "runtime/Device.h"
#include "runtime/EventLoop.h"
#include "runtime/Files.h"
#include "runtime/Single.h"
#include "util/ErrorFactory.h"
#include "util/JSONFileHelper.h"
#include "util/log/Log.h"

#include <nlohmann/json.hpp>

namespace {

const std::string RECORD = "app-storage:/updatedAssets.json";
const std::string REJECTED_RECORDS = "app-storage:/assets/rejected/"; // by the updates' names

} // namespace

void UpdatedAssets::choose() {
    // Emptied first, so that every early return below leaves the packaged files in force.
    _set = {};
    if (_hasRejected) {
        return;
    }
    const JsonTree file = JSONFileHelper::parseFile(RECORD);
    const JsonView record = file;
    // A set belongs to the application version it was recorded under. After an upgrade of the
    // application it no longer counts.
    if (!record.present() || Version(record["appVersion"].text()) != Version(single<Device>().applicationVersion())) {
        return;
    }
    const Version assetsVersion(record["assetsVersion"].text());
    if (!assetsVersion.isValid() || !record["folder"].truthy() || !record["assetsPaths"].isList()) {
        ErrorFactory::reportError("UpdatedAssets", "Updated assets file is broken!");
        return;
    }
    _set = {assetsVersion, record["updateName"].text(), record["folder"].text(), {}};
    for (const JsonView path : record["assetsPaths"].elements()) {
        _set.paths.insert(path.text());
    }
}

std::string UpdatedAssets::locate(const std::string& path) const {
    // Joined without a separator: "x/" and "assets/a.png" give "x/assets/a.png".
    return _set.paths.contains(path) ? _set.folder + path : path;
}

bool UpdatedAssets::switchTo(const std::string& folder, const Version& assetsVersion,
    const std::set<std::string>& paths, const std::string& updateName) {
    const Json record = {{"appVersion", single<Device>().applicationVersion()},
        {"assetsVersion", assetsVersion.toString()},
        {"lastAssetsUpdateDate", dateJson(single<EventLoop>().time().wallTime())}, {"assetsPaths", paths},
        {"folder", folder}, {"updateName", updateName}};
    if (!JSONFileHelper::writeJSONFile(record, RECORD)) {
        return false;
    }
    // Only after the record is written, so that memory and storage don't disagree when writing
    // fails.
    _set = {assetsVersion, updateName, folder, paths};
    return true;
}

void UpdatedAssets::remove() {
    single<Files>().deleteFile(RECORD);
    _set = {};
}

bool UpdatedAssets::reject() {
    // Without a set the flag stays false. The exchange lets the record be moved only once, while
    // later calls still return true.
    if (_set.assetsVersion && !std::exchange(_hasRejected, true)) {
        Log::w("UpdatedAssets", "Something is wrong with them: from the next run on the packaged files count.",
            _set.assetsVersion);
        // The moved record is what hasRejected() finds. If moving fails, deleting it still keeps
        // the next run from reading it.
        if (!single<Files>().move(RECORD, REJECTED_RECORDS + _set.updateName)) {
            single<Files>().deleteFile(RECORD);
        }
    }
    return _set.assetsVersion.has_value();
}

bool UpdatedAssets::hasRejected(const std::string& updateName) const {
    return single<Files>().exists(REJECTED_RECORDS + updateName);
}
