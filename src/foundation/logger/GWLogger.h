#pragma once

#include "logger/GWLoggerType.h"
#include "util/delegate/Delegate.h"

#include <deque>
#include <string>

// Keeps the newest lines of the log for the on-screen window: single<GWLogger>().
class GWLogger {
public:
    struct Entry {
        std::string text; // none for a gap
        GWLoggerType type;
        double time; // since the process started, in milliseconds
    };

    explicit GWLogger(std::size_t maxSize = 1 << 20);

    Delegate<> changedDelegate;

    // The oldest first.
    const std::deque<Entry>& entries() const { return _entries; }

    void log(const std::string& text, GWLoggerType type = GWLoggerType::DEBUG);
    // A gap, unless there is one already.
    void split();
    void clear();

    // The whole log, for the clipboard.
    std::string text() const;

private:
    void add(std::string text, GWLoggerType type);

    std::size_t _maxSize;
    std::size_t _size = 0;
    std::deque<Entry> _entries;
};
