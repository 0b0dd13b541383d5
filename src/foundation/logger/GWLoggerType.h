/*
 * Names the kinds of log lines and describes the look that getStyleByType() finds for each.
 */
#pragma once

#include <cstdint>
#include <string_view>

// The kinds of lines in the on-screen log.
enum class GWLoggerType {
    QUICK_TRACE,
    QUICK_TRACE_LIGHT,
    DEBUG,
    DEBUG_HEADER,
    INFO,
    INFO_HEADER,
    FUNCTION_CALL,
    WARNING,
    ERROR,
    RESULT_FAILED,
    RESULT_OK,
    HIGHLIGHT
};

struct GWLoggerStyle {
    std::string_view name;
    std::uint32_t background;
    std::uint32_t text;
    bool bold;
};

// The reference points into a static table, so it may be kept.
const GWLoggerStyle& getStyleByType(GWLoggerType type);
