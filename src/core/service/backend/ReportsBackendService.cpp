/*
 * Sends a player's problem report or a single log entry through the same action, told apart by the
 * field "method". Neither needs a ready service, so errors from before the registration can go out
 * too.
 */
#include "service/backend/ReportsBackendService.h"

#include "util/log/LogLevel.h"

std::shared_ptr<ReportBackendAction> ReportsBackendService::problemReport(
    const std::string& message, const std::string& uuid, const std::string& log) const {
    return performAction<ReportBackendAction>(
        settings(), FormFields{{"method", "problemReport"}, {"message", message}, {"uid", uuid}, {"log", log}});
}

std::shared_ptr<ReportBackendAction> ReportsBackendService::log(LogLevel level, const std::string& message,
    const std::string& uuid, const std::string& applicationVersion) const {
    // The level goes out as the enum's number, so reordering LogLevel would change what the server
    // receives.
    return performAction<ReportBackendAction>(
        settings(), FormFields{{"method", "log"}, {"message", message}, {"uid", uuid},
                        {"level", std::to_string(static_cast<int>(level))}, {"qmversion", applicationVersion}});
}
