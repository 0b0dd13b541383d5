/*
 * Checks how a length of time becomes text, by a format with placeholders or as a count of units.
 * Tables hold the input and the exact text expected, with zero, negative and fractional values
 * among them.
 */
#include "util/TimeUtil.h"

#include <cmath>
#include <gtest/gtest.h>

namespace {

TEST(TimeUtil, FillsFormats) {
    const struct {
        double milliseconds;
        std::string_view format;
        std::string_view text;
    } cases[] = {
        {3723004, TimeUtil::FORMAT_TIME_FULL, "01:02:03.004"},
        {90061001, TimeUtil::FORMAT_TIME_DEFAULT, "25:01:01"},
        {90061001, "[dd] [hh]", "01 01"},
        {7384000, "[m]:[ss]", "123:04"},
        {1567.9, "[s] [mss] [s]", "1 05 [s]"},
        {0, TimeUtil::FORMAT_TIME_FULL, "00:00:00.000"},
        {-1, TimeUtil::FORMAT_TIME_FULL, ""},
        {std::nan(""), TimeUtil::FORMAT_TIME_FULL, ""},
    };
    // 90061001 ms are 1 day, 1 hour, 1 minute, 1 second and 1 ms: without a day field the hours
    // run on to 25, with one they show 01. A placeholder is filled once, so the second [s] stays.
    for (const auto& [milliseconds, format, text] : cases) {
        EXPECT_EQ(TimeUtil::millisecondsToString(milliseconds, format), text) << milliseconds;
    }
}

TEST(TimeUtil, CountsUnits) {
    const struct {
        double seconds;
        TimeUtil::UnitsStyle style;
        std::string_view text;
    } cases[] = {
        {93784, {}, "1 day 2 hours"},
        {93784, {.shortForm = true, .limit = 3}, "1d 2h 3m"},
        {93784, {.limit = 0}, "1 day 2 hours 3 min 4 sec"},
        {7205, {.shortForm = true, .limit = 3}, "2h 5s"},
        {7205, {.shortForm = true, .limit = 3, .showZeros = true}, "2h 0m 5s"},
        {7205, {.shortForm = true, .limit = 3, .showZeros = true, .twoDigits = true}, "2h 00m 05s"},
        {172800, {.showZeros = true}, "2 days 0 hour"},
        {0, {}, "00 sec"},
        {-5, {.shortForm = true}, "00s"},
        {1.9, {}, "1 sec"},
    };
    // 93784 s are 1 day, 2 h, 3 min and 4 s. By default two units are shown; a limit of 0 shows
    // all four.
    for (const auto& [seconds, style, text] : cases) {
        EXPECT_EQ(TimeUtil::secondsToStr(seconds, style), text) << seconds;
    }
}

TEST(TimeUtil, SpeaksThePlayersLanguage) {
    TimeUtil::setLocalizedTimeLabels("día", "hora", "min", "seg", "días", "horas");
    EXPECT_EQ(TimeUtil::secondsToStr(93784), "1 día 2 horas");
    EXPECT_EQ(TimeUtil::secondsToStr(93784, {.shortForm = true}), "1d 2h");
}

} // namespace
