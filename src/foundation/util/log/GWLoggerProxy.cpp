/*
 * Drops lines whose level isn't in the accepted list, and joins the parts of the others into one
 * bracketed line for the shared GWLogger, with the log's five levels mapped to its four types.
 */
#include "util/log/GWLoggerProxy.h"

#include "logger/GWLogger.h"
#include "runtime/Single.h"

#include <algorithm>

namespace {

GWLoggerType typeOf(LogLevel level) {
    switch (level) {
    case LogLevel::FATAL:
    case LogLevel::ERROR:
        return GWLoggerType::ERROR;
    case LogLevel::WARN:
        return GWLoggerType::WARNING;
    case LogLevel::INFO:
        return GWLoggerType::INFO;
    case LogLevel::DEBUG:
        break;
    }
    return GWLoggerType::DEBUG;
}

} // namespace

void GWLoggerProxy::log(LogLevel level, LogParts parts) {
    // Checked first, so a refused line costs no conversion to text.
    if (std::ranges::find(_acceptedLogLevels, level) == _acceptedLogLevels.end()) {
        return;
    }
    std::string line;
    for (const Printable& part : parts) {
        // The parts A and B become "[A, B]", the last bracket being added below.
        line += (line.empty() ? "[" : ", ") + part.text();
    }
    single<GWLogger>().log(line + "]", typeOf(level));
}
