/*
 * Passes a line to the loggers of one program-wide list, in its order; the list starts with a
 * TraceLogger.
 */
#include "util/log/Log.h"

#include "runtime/Single.h"
#include "util/log/TraceLogger.h"

namespace {

struct Loggers {
    std::vector<std::shared_ptr<ILogger>> list{std::make_shared<TraceLogger>()};
};

} // namespace

std::vector<std::shared_ptr<ILogger>>& Log::loggers() { return single<Loggers>().list; }

void Log::log(LogLevel level, LogParts parts) {
    // The copy shares ownership, so a logger removed meanwhile lives until the loop ends.
    const auto called = loggers(); // a logger may change the list
    for (const auto& logger : called) {
        logger->log(level, parts);
    }
}
