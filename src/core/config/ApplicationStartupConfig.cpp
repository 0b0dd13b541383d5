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

namespace {

const std::string STARTUP_CONFIG_FILE_PATH = "assets/startupConfig_production.json";

std::string textOf(JsonView value) { return value.truthy() ? value.text() : ""; }

bool isComplete(JsonView file) {
    for (const char* key : {"serverUrl", "facebookApplicationKey"}) {
        if (!file[key].truthy()) {
            ErrorFactory::reportError("ApplicationStartupConfig", "Config must contain", key);
            return false;
        }
    }
    return true;
}

void readSettings(JsonView file, ApplicationStartupConfig& config) {
    config.backendServerUrl = textOf(file["serverUrl"]);
    config.updatesBaseUrl = textOf(file["updatesBaseUrl"]);
    config.versionsFileUrl = textOf(file["updatesVersionsFileUrl"]);
    config.appleAppStoreUrl = textOf(file["appleAppStoreUrl"]);
    config.facebookApplicationId = textOf(file["facebookApplicationId"]);
    config.facebookApplicationKey = textOf(file["facebookApplicationKey"]);
    config.facebookApplicationUrlSchemeSuffix = textOf(file["facebookApplicationUrlSchemeSuffix"]);
    config.facebookInvitesAppLinkUrl = textOf(file["facebookInvitesAppLinkUrl"]);
    config.facebookInvitesPreviewImageUrl = textOf(file["facebookInvitesPreviewImageUrl"]);
    config.googleAnalyticsTrackingId = textOf(file["googleAnalyticsTrackingId"]);
    config.kochavaIOSAppId = textOf(file["kochavaIOSAppId"]);
    config.kochavaAndroidAppId = textOf(file["kochavaAndroidAppId"]);
    config.oneSignalAppId = textOf(file["oneSignalAppId"]);
    config.googleCloudMessagingSenderId = textOf(file["googleCloudMessagingSenderId"]);
    if (config.updatesBaseUrl.empty()) {
        ErrorFactory::reportError("ApplicationStartupConfig", "Config does not contain updates base url!");
    }
    if (config.versionsFileUrl.empty()) {
        ErrorFactory::reportError("ApplicationStartupConfig", "Config does not contain versions url!");
        config.versionsFileUrl = "versions.json";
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
    for (const std::string& path :
        {single<UpdatedAssets>().locate(STARTUP_CONFIG_FILE_PATH), STARTUP_CONFIG_FILE_PATH}) {
        JsonTree file = JSONFileHelper::parseFile(path);
        if (file && config.dataProcessor) {
            file = config.dataProcessor->process(file);
        }
        if (file && isComplete(file)) {
            readSettings(file, config);
            return config;
        }
    }
    ErrorFactory::throwError("ApplicationStartupConfig", "Failed to init startup config!");
}
