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

bool hasNeededSettings(JsonView file) {
    for (const char* key : {"serverUrl", "facebookApplicationKey"}) {
        if (!file[key].truthy()) {
            ErrorFactory::reportError("ApplicationStartupConfig", "Config must contain", key);
            return false;
        }
    }
    return true;
}

void readSettings(JsonView file, ApplicationStartupConfig& config) {
    config.backendServerUrl = file["serverUrl"].textOr("");
    config.updatesBaseUrl = file["updatesBaseUrl"].textOr("");
    config.versionsFileUrl = file["updatesVersionsFileUrl"].textOr("");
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
        if (file && hasNeededSettings(file)) {
            readSettings(file, config);
            return config;
        }
        single<UpdatedAssets>().reject();
    }
    ErrorFactory::throwError("ApplicationStartupConfig", "Failed to init startup config!");
}
