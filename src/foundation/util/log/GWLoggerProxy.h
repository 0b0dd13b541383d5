#pragma once

#include "util/log/ILogger.h"

#include <vector>

// Hands the lines of these levels to the on-screen log.
class GWLoggerProxy : public ILogger {
public:
    explicit GWLoggerProxy(std::vector<LogLevel> acceptedLogLevels)
        : _acceptedLogLevels(std::move(acceptedLogLevels)) {}

    void log(LogLevel level, LogParts parts) override;

private:
    std::vector<LogLevel> _acceptedLogLevels;
};
