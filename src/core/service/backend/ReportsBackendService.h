#pragma once

#include "service/backend/BackendCalls.h"

enum class LogLevel;

// Sends something for the game's makers to read. What the server answers doesn't matter.
class ReportBackendAction : public BackendAction {
public:
    ReportBackendAction(const BackendSettings& backend, FormFields fields)
        : BackendAction(backend, "qmlib.json", std::move(fields)) {}

protected:
    void readData(const std::string&) override { setComplete(); }
};

// Reports go out at any time. `uuid` is that of the player's device.
class ReportsBackendService : public BackendCalls {
public:
    using BackendCalls::BackendCalls;

    std::shared_ptr<ReportBackendAction> problemReport(
        const std::string& message, const std::string& uuid, const std::string& log) const;
    std::shared_ptr<ReportBackendAction> log(LogLevel level, const std::string& message, const std::string& uuid,
        const std::string& applicationVersion) const;
};
