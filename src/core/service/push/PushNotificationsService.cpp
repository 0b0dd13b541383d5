/*
 * Starts the push client when the conditions for it hold, and later tags the device with the
 * running version. The constructor asks in a fixed order: first launch or already started,
 * platform support, permission, application id. The first condition that fails ends the attempt.
 */
#include "service/push/PushNotificationsService.h"

#include "bridges/IPushClient.h"
#include "util/ErrorFactory.h"
#include "util/log/Log.h"

PushNotificationsService::PushNotificationsService(
    const std::string& applicationId, const std::string& senderId, bool firstLaunch) {
    auto& client = single<IPushClient>();
    if (firstLaunch || client.started()) {
        return;
    }
    // A platform without push leaves just a note in the log, while a missing permission or id is
    // reported as an error.
    if (!client.supported()) {
        Log::i(this, "Push notifications are not supported on this platform.");
    } else if (!client.allowed()) {
        ErrorFactory::reportError(this, "Push notification disabled or not supported on this platform!");
    } else if (applicationId.empty()) {
        ErrorFactory::reportError(this, "Argument oneSignalAppId at PushNotificationsService is missing!");
    } else {
        client.start(applicationId, senderId);
        Log::i(this, "Started.");
        setReady();
    }
}

void PushNotificationsService::setVersionTag(const std::string& version) {
    // The client is asked, not this service, so the tag can also be set through an instance that
    // found the client already started.
    if (!single<IPushClient>().started()) {
        return;
    }
    if (version.empty()) {
        ErrorFactory::reportError(this, "Argument value at setVersionTag is missing!");
        return;
    }
    single<IPushClient>().setTag("version", version);
    Log::i(this, "Set tag", "version", version);
}
