#include "assets/UpdatedAssets.h"

#include "runtime/Device.h"
#include "runtime/EventLoop.h"
#include "runtime/Files.h"
#include "runtime/Numbers.h"
#include "runtime/Single.h"
#include "util/ErrorFactory.h"
#include "util/JSONFileHelper.h"
#include "util/log/Log.h"

#include <nlohmann/json.hpp>

namespace {

const std::string RECORD = "app-storage:/updatedAssets.json";
const std::string FAILED_STARTS = "app-storage:/failedStarts.txt";
constexpr double MAX_FAILED_STARTS = 2;

} // namespace

std::string UpdatedAssets::locate(const std::string& path) const {
    return !_leftAlone && _paths.contains(path) ? _folder + path : path;
}

bool UpdatedAssets::switchTo(
    const std::string& folder, const Version& assetsVersion, const std::set<std::string>& paths) {
    const Json record = {{"appVersion", single<Device>().applicationVersion()},
        {"assetsVersion", assetsVersion.toString()},
        {"lastAssetsUpdateDate", dateJson(single<EventLoop>().time().wallTime())}, {"assetsPaths", paths},
        {"folder", folder}};
    if (!JSONFileHelper::writeJSONFile(record, RECORD)) {
        return false;
    }
    single<Files>().deleteFile(FAILED_STARTS);
    _assetsVersion = assetsVersion;
    _folder = folder;
    _paths = paths;
    _leftAlone = false;
    return true;
}

void UpdatedAssets::remove() {
    single<Files>().deleteFile(RECORD);
    single<Files>().deleteFile(FAILED_STARTS);
    _assetsVersion.reset();
    _folder.clear();
    _paths.clear();
}

void UpdatedAssets::startBegins() {
    if (_paths.empty()) {
        return;
    }
    const double failedStarts = parseNumber(single<Files>().read(FAILED_STARTS).bytes);
    _lastStartHasFailed = failedStarts > 0;
    _leftAlone = failedStarts >= MAX_FAILED_STARTS;
    if (_leftAlone) {
        Log::w("UpdatedAssets", "The game doesn't start with them: the packaged files count.", _assetsVersion);
    } else {
        single<Files>().write(FAILED_STARTS, numberText(failedStarts + 1));
    }
}

void UpdatedAssets::startIsComplete() {
    if (!_paths.empty() && !_leftAlone) {
        single<Files>().deleteFile(FAILED_STARTS);
    }
}

void UpdatedAssets::read() {
    const JsonTree file = JSONFileHelper::parseFile(RECORD);
    const JsonView record = file;
    if (!record.present() || Version(record["appVersion"].text()) != Version(single<Device>().applicationVersion())) {
        return;
    }
    const Version assetsVersion(record["assetsVersion"].text());
    if (!assetsVersion.isValid() || !record["folder"].truthy() || !record["assetsPaths"].isList()) {
        ErrorFactory::reportError("UpdatedAssets", "Updated assets file is broken!");
        return;
    }
    _assetsVersion = assetsVersion;
    _folder = record["folder"].text();
    for (const JsonView path : record["assetsPaths"].elements()) {
        _paths.insert(path.text());
    }
}
