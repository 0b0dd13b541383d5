#include "service/ApplicationService.h"

#include "config/FirstLaunch.h"
#include "service/db/databaseKey.h"

ApplicationService::ApplicationService(const ApplicationStartupConfig&, const FirstLaunch& firstLaunch)
    : db(databaseKey(firstLaunch.deviceSeed)) {}
