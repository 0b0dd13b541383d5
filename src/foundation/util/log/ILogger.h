#pragma once

#include "util/Printable.h"
#include "util/log/LogLevel.h"

#include <initializer_list>

// What one line of the log tells, the writer first.
using LogParts = std::initializer_list<Printable>;

// A place where the lines of the log go.
class ILogger {
public:
    virtual ~ILogger() = default;

    virtual void log(LogLevel level, LogParts parts) = 0;
};
