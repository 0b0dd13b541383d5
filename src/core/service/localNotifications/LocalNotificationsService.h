#pragma once

#include "bridges/ILocalNotifications.h"
#include "runtime/Disposable.h"
#include "util/delegate/Delegate.h"

// Plans what the device shows while the game is closed. During the first launch it does nothing, so that nobody is
// asked for his permission before he has played.
class LocalNotificationsService : public Disposable {
public:
    explicit LocalNotificationsService(bool firstLaunch);

    // One has come while the game runs.
    Delegate<> localNotificationReceivedDelegate;

    // In place of the one with the same id.
    void scheduleLocalNotificationIn(Timers::Delay delay, int id, const LocalNotification& notification);
    void cancelLocalNotification(int id);
    void cancelAllNotifications();
    void setNotificationBadgeNumber(unsigned number); // 0 is none

private:
    void device_receivedHandler() { localNotificationReceivedDelegate.call(); }

    ILocalNotifications* _device;
};
