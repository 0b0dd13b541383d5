/*
 * Gathers what the game needs at its start from the device, the test group and up to two config
 * files. The test group comes first, since its processor changes each file before the check. The
 * updated file is tried before the packaged one: the first that passes gives all settings, and the
 * other only adds its update server. The list of update servers also serves as the sign that a
 * file has been accepted.
 */
#include "config/ApplicationStartupConfig.h"

#include "assets/UpdatedAssets.h"
#include "config/FirstLaunch.h"
#include "runtime/Device.h"
#include "runtime/Single.h"
#include "util/ErrorFactory.h"
#include "util/JSONFileHelper.h"
#include "util/TestGroupDataProcessor.h"
#include "util/TestGroupsHelper.h"
#include "util/log/Log.h"

#include <algorithm>

namespace {

const std::string STARTUP_CONFIG_FILE_PATH = "assets/startupConfig_production.json";

// Sees the file after the test group's changes. The first missing key ends the check, so a second
// one goes unreported.
bool hasNeededSettings(JsonView file) {
    for (const char* key : {"serverUrl", "facebookApplicationKey"}) {
        if (!file[key].truthy()) {
            ErrorFactory::reportError("ApplicationStartupConfig", "Config must contain", key);
            return false;
        }
    }
    return true;
}

// Called for one file at most, so settings of two files never mix. A missing key leaves an empty
// string.
void readSettings(JsonView file, ApplicationStartupConfig& config) {
    config.backendServerUrl = file["serverUrl"].textOr("");
    config.appleAppStoreUrl = file["appleAppStoreUrl"].textOr("");
    config.facebookApplicationId = file["facebookApplicationId"].textOr("");
    config.facebookApplicationKey = file["facebookApplicationKey"].textOr("");
    config.facebookApplicationUrlSchemeSuffix = file["facebookApplicationUrlSchemeSuffix"].textOr("");
    config.facebookInvitesAppLinkUrl = file["facebookInvitesAppLinkUrl"].textOr("");
    config.facebookInvitesPreviewImageUrl = file["facebookInvitesPreviewImageUrl"].textOr("");
    config.googleAnalyticsTrackingId = file["googleAnalyticsTrackingId"].textOr("");
    config.kochavaIOSAppId = file["kochavaIOSAppId"].textOr("");
    config.kochavaAndroidAppId = file["kochavaAndroidAppId"].textOr("");
    config.oneSignalAppId = file["oneSignalAppId"].textOr("");
    config.googleCloudMessagingSenderId = file["googleCloudMessagingSenderId"].textOr("");
}

void addUpdateServer(JsonView file, std::vector<UpdateServerConfig>& servers) {
    const UpdateServerConfig server{
        file["updatesBaseUrl"].textOr(""), file["updatesVersionsFileUrl"].textOr("versions.json")};
    // Two servers are the same when both address and versions file are equal, so an update that
    // kept them adds no second entry and no second report.
    if (std::ranges::find(servers, server) != servers.end()) {
        return;
    }
    // Added even without a base address: with an empty list, readStartupConfig would take the file
    // as not accepted.
    servers.push_back(server);
    if (!file["updatesBaseUrl"].truthy()) {
        ErrorFactory::reportError("ApplicationStartupConfig", "Config does not contain updates base url!");
    }
    if (!file["updatesVersionsFileUrl"].truthy()) {
        ErrorFactory::reportError("ApplicationStartupConfig", "Config does not contain versions url!");
    }
}

} // namespace

ApplicationStartupConfig readStartupConfig(const FirstLaunch& firstLaunch) {
    ApplicationStartupConfig config;
    config.languageKey = single<Device>().language();
    config.testGroupName = TestGroupsHelper::getTestGroupName(firstLaunch);
    if (config.testGroupName) {
        Log::i("setTestGroup:", *config.testGroupName);
        config.dataProcessor = std::make_shared<TestGroupDataProcessor>(*config.testGroupName);
    }
    // With address A in the update and B in the package the list becomes A, B. Should both paths
    // name the same file, the second round adds nothing.
    for (const std::string& path :
        {single<UpdatedAssets>().locate(STARTUP_CONFIG_FILE_PATH), STARTUP_CONFIG_FILE_PATH}) {
        JsonTree file = JSONFileHelper::parseFile(path);
        if (file && config.dataProcessor) {
            file = config.dataProcessor->process(file);
        }
        if (!file || !hasNeededSettings(file)) {
            single<UpdatedAssets>().reject();
            continue;
        }
        if (config.updateServers.empty()) { // else it only has another address for updates
            readSettings(file, config);
        }
        addUpdateServer(file, config.updateServers);
    }
    if (config.updateServers.empty()) {
        ErrorFactory::throwError("ApplicationStartupConfig", "Failed to init startup config!");
    }
    return config;
}
