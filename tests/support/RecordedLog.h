#pragma once

#include "util/log/Log.h"

#include <algorithm>
#include <string>
#include <vector>

// Takes the log for the rest of the test. A line reads "WARN part part".
class RecordedLog {
public:
    RecordedLog() { Log::loggers() = {_recorder}; }

    // All lines so far, each with a line break.
    std::string text() const {
        std::string text;
        for (const std::string& line : _recorder->lines) {
            text += line + "\n";
        }
        return text;
    }

    void clear() { _recorder->lines.clear(); }

    // Of the lines that hold the text.
    std::size_t count(std::string_view part) const {
        return std::ranges::count_if(
            _recorder->lines, [part](const std::string& line) { return line.find(part) != std::string::npos; });
    }

private:
    struct Recorder : ILogger {
        void log(LogLevel level, LogParts parts) override {
            std::string line(toString(level));
            for (const Printable& part : parts) {
                line += " " + part.text();
            }
            lines.push_back(line);
        }
        std::vector<std::string> lines;
    };

    std::shared_ptr<Recorder> _recorder = std::make_shared<Recorder>();
};
