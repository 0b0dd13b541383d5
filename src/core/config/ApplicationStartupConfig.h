#pragma once

#include <memory>
#include <optional>
#include <string>

struct FirstLaunch;
class IDataProcessor;

// What the game must know before anything else: where its servers are, and as whom it speaks to others. A setting
// that the deployment doesn't use is empty.
struct ApplicationStartupConfig {
    std::string backendServerUrl;
    std::string updatesBaseUrl;
    std::string versionsFileUrl;
    std::string appleAppStoreUrl; // the game's page in the store

    std::string facebookApplicationId;
    std::string facebookApplicationKey;
    std::string facebookApplicationUrlSchemeSuffix;
    std::string facebookInvitesAppLinkUrl;
    std::string facebookInvitesPreviewImageUrl;

    std::string googleAnalyticsTrackingId;
    std::string kochavaIOSAppId;
    std::string kochavaAndroidAppId;
    std::string oneSignalAppId;
    std::string googleCloudMessagingSenderId;

    std::string languageKey; // two letters
    std::optional<std::string> testGroupName;
    // Changes all data as the player's test group wants it. None without a group.
    std::shared_ptr<IDataProcessor> dataProcessor;
};

// An update may have replaced the packaged file. One that is broken or lacks what is needed doesn't count.
ApplicationStartupConfig readStartupConfig(const FirstLaunch& firstLaunch);
