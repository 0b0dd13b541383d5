/*
 * Passes notifications on to the device, or drops them during a first launch. The constructor
 * settles which by setting the pointer or leaving it null, and the methods here check it before
 * each use.
 */
#include "service/localNotifications/LocalNotificationsService.h"

#include "util/TimeUtil.h"
#include "util/log/Log.h"
#include "util/sprintf.h"

// On a first launch the bridge isn't even fetched. The choice holds as long as this object lives,
// so what is scheduled meanwhile is lost and not caught up on.
LocalNotificationsService::LocalNotificationsService(bool firstLaunch)
    : _device(firstLaunch ? nullptr : &single<ILocalNotifications>()) {
    if (_device) {
        _device->receivedSignal.addFunction<&LocalNotificationsService::device_receivedHandler>(this);
    }
}

void LocalNotificationsService::scheduleLocalNotificationIn(
    Timers::Delay delay, int id, const LocalNotification& notification) {
    if (_device) {
        Log::i(this, util::sprintf("Notification %d in %s: %s", id, TimeUtil::millisecondsToString(delay.count()),
                         notification.title));
        _device->schedule(id, delay, notification);
    }
}

void LocalNotificationsService::cancelLocalNotification(int id) {
    if (_device) {
        _device->cancel(id);
    }
}

void LocalNotificationsService::cancelAllNotifications() {
    if (_device) {
        _device->cancelAll();
    }
}

void LocalNotificationsService::setNotificationBadgeNumber(unsigned number) {
    if (_device) {
        _device->setBadgeNumber(number);
    }
}
