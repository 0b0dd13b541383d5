/*
 * Keeps the dates of the last check and of the asset updates in a file, and decides from them
 * whether a start has to wait. A check fills _current, _newest and _update, and updateAssets()
 * then performs that prepared _update. The file also names the version of the game that wrote it;
 * when another one runs, the dates and the updated files are discarded. It is written again after
 * each check and each successful update.
 */
#include "model/updates/UpdatesModel.h"

#include "assets/UpdatedAssets.h"
#include "model/updates/UpdateAssetsAction.h"
#include "runtime/Device.h"
#include "runtime/Files.h"
#include "runtime/Single.h"
#include "util/Clock.h"
#include "util/ErrorFactory.h"
#include "util/JSONFileHelper.h"
#include "util/log/Log.h"

#include <cmath>
#include <nlohmann/json.hpp>

namespace {

const std::string UPDATES_INFO = "app-storage:/updatesInfo.json";
// Five days in milliseconds, as the dates are: 432,000,000.
constexpr double CHECK_INTERVAL = 5 * 24 * 3600 * 1000.0;

Version runningVersion() { return Version(single<Device>().applicationVersion()); }

Json dateOrNull(const std::optional<double>& date) { return date ? dateJson(*date) : Json(); }

} // namespace

UpdatesModel::UpdatesModel(std::vector<UpdateServerConfig> servers) : _servers(std::move(servers)) {
    readUpdatesInfo();
    auto& updated = single<UpdatedAssets>();
    // With no updated files installed, an old date of an update would be misleading: offered at
    // 100 and performed at 200 would look done, and the start wouldn't wait for the files.
    if (!updated.assetsVersion()) {
        updated.remove();
        _lastAssetsUpdatePerformed.reset();
        writeUpdatesInfo();
    }
}

std::shared_ptr<AbstractAction> UpdatesModel::checkForUpdates() {
    if (!_check) {
        _checkComplete = false;
        // The former results go before the new check starts, so one that fails leaves none behind.
        _current.reset();
        _newest.reset();
        _update.reset();
        _check = create<CheckForUpdatesAction>(_servers);
        _check->triggerOnComplete<&UpdatesModel::check_completeHandler>(this);
        _check->perform();
    }
    return _check;
}

bool UpdatesModel::checkForUpdatesRequired() const {
    // A clock that was wrong may have put the last one into the future.
    const bool outdated = !_lastCheck || std::fabs(Clock::time() - *_lastCheck) > CHECK_INTERVAL;
    // Files offered at 100 and last updated at 90 are missed; updated at 120 they are not.
    const bool updateMissed =
        _lastAssetsUpdateAvailable &&
        (!_lastAssetsUpdatePerformed || *_lastAssetsUpdatePerformed < *_lastAssetsUpdateAvailable);
    return outdated || updateMissed;
}

void UpdatesModel::requireNextCheck() {
    // Without a date the last check counts as outdated. A check that succeeds later in this run
    // sets the date again.
    _lastCheck.reset();
    writeUpdatesInfo();
}

bool UpdatesModel::assetsUpdateAvailable() const {
    // isWanted() turns false once the update has completed, even with a failure, so the same one
    // is not offered again.
    return _update && _update->isWanted() && single<UpdatedAssets>().takesUpdates();
}

std::shared_ptr<UpdateAssetsAction> UpdatesModel::updateAssets() {
    if (!assetsUpdateAvailable()) {
        ErrorFactory::reportError(this, "Assets update does not available");
        return nullptr;
    }
    _update->triggerOnComplete<&UpdatesModel::update_completeHandler>(this);
    _update->perform();
    return _update;
}

std::string UpdatesModel::versionDescription() const {
    const auto& assetsVersion = single<UpdatedAssets>().assetsVersion();
    return single<Device>().applicationVersion() + (assetsVersion ? " (" + assetsVersion->toString() + ")" : "");
}

void UpdatesModel::readUpdatesInfo() {
    const JsonTree file = JSONFileHelper::parseFile(UPDATES_INFO);
    const JsonView info = file;
    // Without a version in the file all dates stay unset, and checkForUpdatesRequired() then asks
    // for a check.
    if (!info["lastAppVersion"].truthy()) {
        return;
    }
    if (Version(info["lastAppVersion"].text()) != runningVersion()) {
        single<UpdatedAssets>().remove();
        single<Files>().deleteFile(UPDATES_INFO);
        // This folder holds both sets of files, the one that counts and the one that may be half
        // loaded.
        single<Files>().deleteFolder("app-storage:/assets");
        return;
    }
    _lastCheck = info["lastUpdatesCheckDate"].date();
    _lastAssetsUpdateAvailable = info["lastAssetsUpdateAvailableDate"].date();
    _lastAssetsUpdatePerformed = info["lastAssetsUpdatePerformedDate"].date();
}

void UpdatesModel::writeUpdatesInfo() const {
    JSONFileHelper::writeJSONFile(
        {{"lastAppVersion", runningVersion().toString()}, {"lastUpdatesCheckDate", dateOrNull(_lastCheck)},
            {"lastAssetsUpdateAvailableDate", dateOrNull(_lastAssetsUpdateAvailable)},
            {"lastAssetsUpdatePerformedDate", dateOrNull(_lastAssetsUpdatePerformed)}},
        UPDATES_INFO);
}

void UpdatesModel::check_completeHandler(const CheckForUpdatesAction& action) {
    if (action.success()) {
        _current = action.currentApplicationVersionInfo();
        _newest = action.newApplicationVersionInfo();
        // When the server doesn't know the running version, _update stays empty, as
        // checkForUpdates() has left it.
        if (_current) {
            _update = create<UpdateAssetsAction>(_current->assetsVersion, action.changelist());
        }
        _lastCheck = Clock::time();
        // The same moment as the check, so any update performed before is older and this one
        // counts as missed until it is loaded. With nothing to load the date is cleared, and the
        // next start needn't wait for files.
        _lastAssetsUpdateAvailable = _update && _update->isWanted() ? _lastCheck : std::nullopt;
    } else {
        Log::w(this, "No check for updates:", action.errorMessage());
    }
    // Released before the delegate is called, so that a listener who asks for another check gets a
    // new one and not this completed one.
    _check.reset();
    _checkComplete = true;
    writeUpdatesInfo();
    checkForUpdatesCompleteDelegate.call();
}

void UpdatesModel::update_completeHandler(const UpdateAssetsAction& action) {
    if (!action.success()) {
        Log::w(this, "No update:", action.errorMessage());
        // The date of the last update stays as it was, so the next start still sees the offered
        // files as missed.
        return;
    }
    _lastAssetsUpdatePerformed = Clock::time();
    writeUpdatesInfo();
    _restartRequired =
        action.replaces("assets/testGroups.json") || action.replaces("assets/startupConfig_production.json");
}
