#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

struct FirstLaunch;
class IDataProcessor;

// Where updates are asked for.
struct UpdateServerConfig {
    std::string baseUrl;
    std::string versionsFileUrl;

    bool operator==(const UpdateServerConfig&) const = default;
};

// What the game must know before anything else: where its servers are, and as whom it speaks to others. A setting
// that the deployment doesn't use is empty.
struct ApplicationStartupConfig {
    std::string backendServerUrl;
    std::vector<UpdateServerConfig> updateServers; // asked in turn, the packaged one last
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
