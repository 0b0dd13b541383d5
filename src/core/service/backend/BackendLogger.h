#pragma once

#include "runtime/Disposable.h"
#include "util/RetryTimer.h"
#include "util/log/LogLevel.h"
#include "util/log/TraceLogger.h"

#include <deque>
#include <set>

class AbstractAction;
class BackendService;

// Prints the log, and reports its errors to the game's makers, each one once. The logger lives as long as the process;
// until a run of the game hands it the server, reports wait.
class BackendLogger : public TraceLogger, public Disposable {
public:
    // The one among the loggers, or none.
    static BackendLogger* getFromLoggers();

    // For the run that has just started. `uuid` is that of the player's device.
    void init(const BackendService& backend, const std::string& uuid);

    void log(LogLevel level, LogParts parts) override;

    // Sends what the player has to say, with the whole log. It fails without a network.
    std::shared_ptr<AbstractAction> reportProblem(const std::string& feedback);

private:
    struct ErrorReport {
        LogLevel level;
        std::uint32_t hash;
        std::string message;
    };

    // None between two runs, and while there is no network.
    const BackendService* reachableBackend() const;
    void sendNext();
    void report_completeHandler(const AbstractAction& report);

    const BackendService* _backend = nullptr;
    Lifetime::Watch _backendIsThere;
    std::string _uuid = "[NULL]";
    std::set<std::uint32_t> _reported; // the errors' hashes
    std::deque<ErrorReport> _waiting;
    bool _sending = false;
    RetryTimer _pause{Callback<>::to<&BackendLogger::sendNext>(this)}; // after a failure
};
