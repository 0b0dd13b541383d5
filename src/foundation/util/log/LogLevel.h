#pragma once

#include <string_view>

// The smaller the number, the worse.
enum class LogLevel { FATAL = 1, ERROR, WARN, INFO, DEBUG };

constexpr std::string_view toString(LogLevel level) {
    constexpr std::string_view NAMES[] = {"FATAL", "ERROR", "WARN", "INFO", "DEBUG"};
    return NAMES[static_cast<int>(level) - 1];
}
