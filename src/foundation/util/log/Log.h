#pragma once

#include "runtime/Error.h"
#include "util/log/ILogger.h"

#include <memory>
#include <vector>

// Takes the lines of the log, each made of parts of any kind, and hands them to the loggers, which decide what to
// keep, print or send. Nothing is turned into text before a logger wants it.
//     Log::i(this, "Ready.");
class Log {
public:
    // At first one that prints; none silence the log.
    static std::vector<std::shared_ptr<ILogger>>& loggers();

    template <class... Parts>
    static void d(const Parts&... parts) {
        log(LogLevel::DEBUG, {parts...});
    }
    template <class... Parts>
    static void i(const Parts&... parts) {
        log(LogLevel::INFO, {parts...});
    }
    template <class... Parts>
    static void w(const Parts&... parts) {
        log(LogLevel::WARN, {parts...});
    }
    template <class... Parts>
    static void e(const Error& error, const Parts&... parts) {
        log(LogLevel::ERROR, {parts..., error.what(), error.stack()});
    }
    template <class... Parts>
    static void f(const Error& error, const Parts&... parts) {
        log(LogLevel::FATAL, {parts..., error.what(), error.stack()});
    }

    static void log(LogLevel level, LogParts parts);
};
