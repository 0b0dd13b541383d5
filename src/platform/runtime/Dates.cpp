/*
 * Converts moments to and from text and local calendar days with the C library's time functions.
 */
#include "runtime/Dates.h"

#include <cmath>
#include <ctime>

namespace {

constexpr auto DATE_FORMAT = "%a %b %d %H:%M:%S GMT%z %Y";
constexpr auto SHORT_FORMAT = "%m/%d/%Y %H:%M:%S GMT%z";

} // namespace

std::string dateText(double moment) {
    // Rounds down before the epoch too: -500 ms falls in second -1, not 0.
    const auto seconds = static_cast<std::time_t>(std::floor(moment / 1000));
    std::tm time{};
    localtime_r(&seconds, &time);
    char text[64];
    return {text, std::strftime(text, sizeof text, DATE_FORMAT, &time)};
}

std::optional<double> parseDate(const std::string& text) {
    for (const char* format : {DATE_FORMAT, SHORT_FORMAT}) {
        std::tm time{};
        const char* end = strptime(text.c_str(), format, &time);
        if (!end || *end != '\0') {
            continue;
        }
        // Zone and day are read first because timegm() normalizes the struct: 30 February becomes
        // a day in March. Noon at GMT+0100 then loses 3600 seconds and gives 11:00 UTC.
        const auto zone = time.tm_gmtoff;
        const int day = time.tm_mday;
        const std::time_t seconds = timegm(&time);
        if (time.tm_mday == day) { // else the month has no such day
            return static_cast<double>(seconds - zone) * 1000;
        }
    }
    return {};
}

double localMidnight(int day, int month, int year) {
    std::tm time{};
    time.tm_mday = day;
    time.tm_mon = month - 1;
    time.tm_year = year - 1900;
    // Lets mktime() find out whether summer time holds on that day.
    time.tm_isdst = -1;
    return static_cast<double>(std::mktime(&time)) * 1000;
}
