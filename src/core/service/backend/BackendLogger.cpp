/*
 * Turns logged errors into reports and sends them to the server one at a time. log() queues an
 * error, sendNext() takes the front entry, and the completion handler either goes on with the next
 * or starts the pause, whose timer calls sendNext() again. While a report is under way, a pause
 * runs or no server can be reached, the queue just waits.
 */
#include "service/backend/BackendLogger.h"

#include "actions/InstantAction.h"
#include "runtime/Device.h"
#include "runtime/Single.h"
#include "service/backend/BackendService.h"
#include "tracking/ActionsTracker.h"
#include "util/hashes.h"
#include "util/log/Log.h"

BackendLogger* BackendLogger::getFromLoggers() {
    for (const auto& logger : Log::loggers()) {
        if (const auto found = dynamic_cast<BackendLogger*>(logger.get())) {
            return found;
        }
    }
    return nullptr;
}

void BackendLogger::init(const BackendService& backend, const std::string& uuid) {
    _backend = &backend;
    // The watch tells whether the plain pointer above may still be used, as the logger outlives
    // the service.
    _backendIsThere = backend.lifetime().watch();
    _uuid = uuid;
    _sending = false; // what the last run was sending has ended with it
    _pause.reset();
    sendNext();
}

void BackendLogger::log(LogLevel level, LogParts parts) {
    constexpr std::size_t MAX_WAITING = 100;
    const std::string entry = write(level, parts);
    // Levels with a higher value than ERROR are written to the log but not reported.
    if (level > LogLevel::ERROR) {
        return;
    }
    std::string text;
    for (const Printable& part : parts) {
        text += (text.empty() ? "" : " : ") + part.text();
    }
    // The hash covers only the joined parts, "a" and "b" as "a : b", so the same text logged at
    // another level counts as a repeat.
    const std::uint32_t hash = getHashCode(text);
    // The size is tested first: an error that finds the queue full isn't marked as reported, and
    // gets another chance when it happens again.
    if (_waiting.size() < MAX_WAITING && _reported.insert(hash).second) {
        _waiting.push_back({level, hash, entry});
        sendNext();
    }
}

std::shared_ptr<AbstractAction> BackendLogger::reportProblem(const std::string& feedback) {
    const BackendService* backend = reachableBackend();
    if (!backend) {
        return create<InstantAction>(false, "Network is not reachable!");
    }
    return backend->reports.problemReport("EPQ User Error Report\n\nUser Feedback: " + feedback, _uuid, getLog());
}

const BackendService* BackendLogger::reachableBackend() const {
    // The watch must be asked before the pointer is followed, since the service may be gone.
    return !_backendIsThere.expired() && _backend->isNetworkReachable() ? _backend : nullptr;
}

// Sending writes lines of its own, which come back here in the middle of it.
void BackendLogger::sendNext() {
    const BackendService* backend = reachableBackend();
    if (_sending || _pause.running() || _waiting.empty() || !backend) {
        return;
    }
    // Set before the call below, so that an error logged while it starts is queued and doesn't
    // send a second report.
    _sending = true;
    const ErrorReport report = std::move(_waiting.front());
    _waiting.pop_front();
    const std::string version = single<Device>().applicationVersion();
    const std::string message = util::sprintf(
        "EPQ Mobile Client - Version: %s, ErrorLevel: %s, Hash: %s, UUID: %s, UserLevel %s, Message: %s.", version,
        report.level, report.hash, _uuid, ActionsTracker::currentUserLevel(), report.message);
    backend->reports.log(report.level, message, _uuid, version)
        ->triggerOnComplete<&BackendLogger::report_completeHandler>(this);
}

// A server that doesn't answer gets the next report later: each one holds up the social network.
void BackendLogger::report_completeHandler(const AbstractAction& report) {
    _sending = false;
    if (report.success()) {
        _pause.reset();
        sendNext();
    } else {
        _pause.start();
    }
}
