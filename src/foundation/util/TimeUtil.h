#pragma once

#include <string>
#include <string_view>
#include <vector>

// Writes durations: by filling a format such as "[hh]:[mm]:[ss]", or as a few counted units such as "2 hours 5 min".
class TimeUtil {
public:
    // A token takes what the larger ones leave over: a format without days counts on in hours. "[dd]", "[hh]",
    // "[mm]" and "[ss]" have two digits at least, "[d]", "[h]", "[m]", "[s]" and "[ms]" as many as it takes,
    // "[msss]" three, and "[mss]" tells tenths of a second in two.
    static constexpr std::string_view FORMAT_TIME_DEFAULT = "[hh]:[mm]:[ss]";
    static constexpr std::string_view FORMAT_TIME_FULL = "[hh]:[mm]:[ss].[msss]";

    // Nothing for a negative duration, or one that is not a number.
    static std::string millisecondsToString(double milliseconds, std::string_view format = FORMAT_TIME_DEFAULT);

    struct UnitsStyle {
        bool shortForm = false; // "2h" in place of "2 hours"
        unsigned limit = 2; // of units; 0 is none
        bool showZeros = false; // behind the first unit
        bool twoDigits = false; // for minutes and seconds
    };
    static std::string secondsToStr(double seconds, const UnitsStyle& style);
    static std::string secondsToStr(double seconds) { return secondsToStr(seconds, {}); }
    static std::vector<std::string> secondsToComponentsArray(double seconds, const UnitsStyle& style);

    // The short form takes the first letters of the first four, and both of two.
    static void setLocalizedTimeLabels(const std::string& day, const std::string& hour, const std::string& minute,
        const std::string& second, const std::string& days, const std::string& hours);
};
