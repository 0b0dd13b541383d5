#pragma once

#include "util/log/ILogger.h"

// Prints the log on the console, and keeps its newest part for error reports.
class TraceLogger : public ILogger {
public:
    explicit TraceLogger(std::size_t maxKept = 1 << 20) : _maxKept(maxKept) {}

    void log(LogLevel level, LogParts parts) override { write(level, parts); }

    // Whole lines, each behind a line break.
    const std::string& getLog() const { return _accumulatedLog; }

protected:
    // Returns the line as it is kept.
    std::string write(LogLevel level, LogParts parts);

private:
    std::size_t _maxKept;
    std::string _accumulatedLog;
};
