/*
 * Keeps the latest log entries within a limit of bytes and tells listeners of each new one. New
 * entries go in at the back and old ones drop out at the front, while _size keeps the running
 * total.
 */
#include "logger/GWLogger.h"

#include "runtime/EventLoop.h"
#include "runtime/Single.h"
#include "util/sprintf.h"

namespace {

// Must give the same result when an entry is added and when it is dropped, or the total would
// drift.
std::size_t sizeOf(const GWLogger::Entry& entry) { return sizeof entry + entry.text.size(); }

} // namespace

GWLogger::GWLogger(std::size_t maxSize) : _maxSize(maxSize) { clear(); }

void GWLogger::log(const std::string& text, GWLoggerType type) { add(text, type); }

void GWLogger::split() {
    // An empty entry is a separator, and two in a row are avoided. back() is valid because clear()
    // fills the list and add() leaves at least one entry.
    if (!_entries.back().text.empty()) {
        add({}, GWLoggerType::DEBUG);
    }
}

void GWLogger::clear() {
    _entries.clear();
    _size = 0;
    add("GWLogger v.0.95", GWLoggerType::INFO);
    add("Press [control key] to show clear button", GWLoggerType::INFO);
    split();
}

std::string GWLogger::text() const {
    std::string text;
    for (const Entry& entry : _entries) {
        if (!entry.text.empty()) {
            // Times are in milliseconds: 1234 is shown as (1.234s).
            text += util::sprintf("(%.3fs) [%s] %s", entry.time / 1000, getStyleByType(entry.type).name, entry.text);
        }
        text += '\n';
    }
    return text;
}

void GWLogger::add(std::string text, GWLoggerType type) {
    _entries.push_back({std::move(text), type, single<EventLoop>().time().monotonicTime()});
    _size += sizeOf(_entries.back());
    // The newest entry stays even when it alone is over the limit.
    while (_size > _maxSize && _entries.size() > 1) {
        _size -= sizeOf(_entries.front());
        _entries.pop_front();
    }
    changedDelegate.call();
}
