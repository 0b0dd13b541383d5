/*
 * Builds two forms of each line, both starting with the time since the first one: a blank
 * separates the items on stderr, and " : " in the text kept in memory. The kept text is trimmed
 * from its old end.
 */
#include "util/log/TraceLogger.h"

#include "runtime/EventLoop.h"
#include "runtime/Single.h"
#include "util/TimeUtil.h"

#include <cstdio>

namespace {

// The time in the log counts from its first line, whichever logger writes it.
struct FirstLine {
    double time = single<EventLoop>().time().monotonicTime();
};

double timeSinceFirstLine() {
    // Has to come before the clock is read again: the first call creates FirstLine here, and with
    // it the start of the count.
    const double first = single<FirstLine>().time;
    return single<EventLoop>().time().monotonicTime() - first;
}

} // namespace

std::string TraceLogger::write(LogLevel level, LogParts parts) {
    std::string printed = TimeUtil::millisecondsToString(timeSinceFirstLine(), TimeUtil::FORMAT_TIME_FULL);
    std::string kept = printed;
    const auto add = [&](const std::string& item) {
        printed += " " + item;
        kept += " : " + item;
    };
    add(std::string(toString(level)));
    for (const Printable& part : parts) {
        add(part.text());
    }
    std::fputs((printed + "\n").c_str(), stderr);

    _accumulatedLog += "\n" + kept;
    if (_accumulatedLog.size() > _maxKept) {
        // Cuts at the first line break behind the oldest quarter, so whole lines remain and the
        // next cut is some way off. With a limit of 1000, a text of 1200 loses at least its first
        // 300 characters.
        _accumulatedLog.erase(0, _accumulatedLog.find('\n', _accumulatedLog.size() / 4));
    }
    return kept;
}
