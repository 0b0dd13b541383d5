/*
 * Keeps the scheduled reminders in step with the game's state: the handlers for lives, Facebook
 * and the treasure hunt each cancel their own reminder, then schedule it anew if its condition
 * holds. The constructor drops what an earlier run left and subscribes to the sources. Reminders
 * need their texts, so none is scheduled until the strings are loaded, and strings_loadedHandler
 * then makes up for what was held back.
 */
#include "model/localNotifications/LocalNotificationsModel.h"

#include "assets/Assets.h"
#include "model/inventory/energy/EnergyModel.h"
#include "runtime/EventLoop.h"
#include "service/ApplicationService.h"
#include "util/Clock.h"

namespace {

enum NotificationId { ENERGY_REFILLED, DAILY_BONUS, THREE_DAYS_MISSED, WEEK_MISSED, TREASURE_HUNT_STARTED };

const LocalNotificationsStrings& texts() { return Assets::strings().common.localNotifications; }

} // namespace

LocalNotificationsModel::LocalNotificationsModel(ApplicationService& services, EnergyModel& energy)
    : _services(services), _energy(energy) {
    services.localNotifications.localNotificationReceivedDelegate.addFunction<&LocalNotificationsModel::clearBadge>(
        this);
    // This has to come before the handlers below can run, or it would wipe out the reminders they
    // have just scheduled.
    services.localNotifications.cancelAllNotifications();
    clearBadge();
    services.system.appMaximizedDelegate.addFunction<&LocalNotificationsModel::clearBadge>(this);
    services.facebook.connectedStateChangedDelegate
        .addFunction<&LocalNotificationsModel::facebook_connectedStateChangedHandler>(this);
    energy.changedDelegate.addFunction<&LocalNotificationsModel::energy_changedHandler>(this);
    energy.callWhenReady<&LocalNotificationsModel::energy_changedHandler>(this);
    Assets::strings().completeDelegate.addFunction<&LocalNotificationsModel::strings_loadedHandler>(this);
    // The strings may have been loaded before this object subscribed, so the handler is then run
    // by hand.
    if (Assets::strings().isLoadingComplete()) {
        strings_loadedHandler();
    }
}

void LocalNotificationsModel::setNextTreasureHunt(std::optional<double> startTime) {
    // Kept even while the strings are missing, so that strings_loadedHandler can still plan the
    // hunt.
    _nextTreasureHunt = startTime;
    planTreasureHunt();
}

void LocalNotificationsModel::strings_loadedHandler() {
    energy_changedHandler();
    facebook_connectedStateChangedHandler();
    planTreasureHunt();
    auto& notifications = _services.localNotifications;
    // Both waits count from this moment. The next start cancels them in the constructor and sets
    // them anew, so a player who returns after two days hears of neither.
    notifications.scheduleLocalNotificationIn(3 * 24h, THREE_DAYS_MISSED,
        {texts().threeDaysMissedTitle, texts().threeDaysMissedMessage, texts().threeDaysMissedAction});
    notifications.scheduleLocalNotificationIn(
        7 * 24h, WEEK_MISSED, {texts().weekMissedTitle, texts().weekMissedMessage, texts().weekMissedAction});
}

// A game that is still running shortly before the lives are full needs no reminder.
void LocalNotificationsModel::energy_changedHandler() {
    constexpr double TIME_TO_CANCEL = 0.9;
    cancelEnergyNotification();
    if (Assets::strings().isLoadingComplete() && _energy.ready() && _energy.amount() == 0) {
        const Timers::Delay delay(_energy.nextFullRefillIn());
        _services.localNotifications.scheduleLocalNotificationIn(delay, ENERGY_REFILLED,
            {texts().energyRefilledTitle, texts().energyRefilledMessage, texts().energyRefilledAction});
        // If the lives are full in 100 minutes, this takes the reminder back after 90. The timer
        // lives only as long as the game does, so after the game has been closed the reminder
        // stays scheduled.
        _energyTimer = single<EventLoop>().timers().once(
            delay * TIME_TO_CANCEL, Callback<>::to<&LocalNotificationsModel::cancelEnergyNotification>(this));
    }
}

void LocalNotificationsModel::facebook_connectedStateChangedHandler() {
    // Cancelled whatever the new state is: a lost connection leaves no reminder, and a new one
    // starts the 24 hours over.
    _services.localNotifications.cancelLocalNotification(DAILY_BONUS);
    if (Assets::strings().isLoadingComplete() && _services.facebook.connected()) {
        _services.localNotifications.scheduleLocalNotificationIn(
            24h, DAILY_BONUS, {texts().dailyBonusTitle, texts().dailyBonusMessage, texts().dailyBonusAction});
    }
}

void LocalNotificationsModel::clearBadge() { _services.localNotifications.setNotificationBadgeNumber(0); }

void LocalNotificationsModel::cancelEnergyNotification() {
    // The old timer has to go along with its reminder, or it would later cancel one that was
    // scheduled after it.
    single<EventLoop>().timers().cancel(_energyTimer);
    _services.localNotifications.cancelLocalNotification(ENERGY_REFILLED);
}

void LocalNotificationsModel::planTreasureHunt() {
    _services.localNotifications.cancelLocalNotification(TREASURE_HUNT_STARTED);
    // A start that has passed, or none at all, leaves just the cancellation above.
    if (Assets::strings().isLoadingComplete() && _nextTreasureHunt && *_nextTreasureHunt > Clock::time()) {
        _services.localNotifications.scheduleLocalNotificationIn(Timers::Delay(*_nextTreasureHunt - Clock::time()),
            TREASURE_HUNT_STARTED,
            {texts().treasureHuntStartedTitle, texts().treasureHuntStartedMessage,
                texts().treasureHuntStartedAction});
    }
}
