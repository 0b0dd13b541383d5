/*
 * Builds the services from the startup configuration and the data of the first launch. The backend
 * is given facebook and network, so the header must declare both before it.
 */
#include "service/ApplicationService.h"

#include "config/ApplicationStartupConfig.h"
#include "config/FirstLaunch.h"
#include "service/db/databaseKey.h"

ApplicationService::ApplicationService(const ApplicationStartupConfig& config, const FirstLaunch& firstLaunch)
    : db(databaseKey(firstLaunch.deviceSeed), !firstLaunch.isStored), facebook(config),
      backend(config.backendServerUrl, config.dataProcessor, facebook, network),
      localNotifications(firstLaunch.isNow),
      pushNotifications(config.oneSignalAppId, config.googleCloudMessagingSenderId, firstLaunch.isNow) {}
