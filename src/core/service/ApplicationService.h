#pragma once

#include "service/backend/BackendService.h"
#include "service/billing/BillingService.h"
#include "service/db/DBService.h"
#include "service/fb/FacebookService.h"
#include "service/localNotifications/LocalNotificationsService.h"
#include "service/network/NetworkState.h"
#include "service/push/PushNotificationsService.h"
#include "service/system/SystemService.h"

struct ApplicationStartupConfig;
struct FirstLaunch;

// All that reaches beyond the game's own memory. A run of the game has one, which ends after its models.
class ApplicationService {
public:
    ApplicationService(const ApplicationStartupConfig& config, const FirstLaunch& firstLaunch);

    DBService db;
    FacebookService facebook;
    NetworkState network;
    BackendService backend;
    BillingService billing;
    LocalNotificationsService localNotifications;
    SystemService system;
    PushNotificationsService pushNotifications;
};
