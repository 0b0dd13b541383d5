/*
 * Writes durations in two ways, both walking UNITS from days down to seconds.
 * millisecondsToString() replaces tokens in a format, while the functions for seconds split the
 * whole into counted units with labels. The labels lie in a shared TimeLabels, which
 * setLocalizedTimeLabels() overwrites for later calls. They are matched to UNITS by index, so the
 * order must be the same in both.
 */
#include "util/TimeUtil.h"

#include "runtime/Single.h"
#include "util/replaceFirst.h"
#include "util/sprintf.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace {

struct Unit {
    int seconds;
    std::string_view longToken;
    std::string_view shortToken;
    bool takesTwoDigits;
};
// From the largest to the smallest, as each unit leaves its remainder to the next.
constexpr std::array<Unit, 4> UNITS = {{
    {86400, "[dd]", "[d]", false},
    {3600, "[hh]", "[h]", false},
    {60, "[mm]", "[m]", true},
    {1, "[ss]", "[s]", true},
}};

using Labels = std::array<std::string, UNITS.size()>;

struct TimeLabels {
    Labels singular{"day", "hour", "min", "sec"};
    Labels plural{"days", "hours", "min", "sec"};
    Labels letters{"d", "h", "m", "s"};
};

} // namespace

std::string TimeUtil::millisecondsToString(double milliseconds, std::string_view format) {
    std::string text;
    // Written as a negation because NaN fails every comparison and so is turned away too.
    if (!(milliseconds >= 0)) {
        return text;
    }
    text = format;
    const auto put = [&text](std::string_view token, std::string_view pattern, double count) {
        return replaceFirst(text, token, util::sprintf(pattern, count));
    };
    for (const Unit& unit : UNITS) {
        const double size = unit.seconds * 1000.0;
        const double count = std::floor(milliseconds / size);
        // A unit takes its share away only if the format names it: 5400000 ms give "01:30" for
        // "[hh]:[mm]", but "90" for "[mm]" alone. The short token is tried only where the long one
        // isn't found.
        if (put(unit.longToken, "%02d", count) || put(unit.shortToken, "%d", count)) {
            milliseconds -= count * size;
        }
    }
    // Only the first of these tokens that is found gets filled: with 300 ms left, "[msss]" gives
    // "300" and "[mss]" gives "03".
    put("[msss]", "%03d", milliseconds) || put("[mss]", "%02d", milliseconds / 100) ||
        put("[ms]", "%d", milliseconds);
    return text;
}

std::string TimeUtil::secondsToStr(double seconds, const UnitsStyle& style) {
    std::string text;
    for (const std::string& component : secondsToComponentsArray(seconds, style)) {
        text += (text.empty() ? "" : " ") + component;
    }
    return text;
}

std::vector<std::string> TimeUtil::secondsToComponentsArray(double seconds, const UnitsStyle& style) {
    const auto& labels = single<TimeLabels>();
    // A negative duration counts as 0, which reads "00 sec", or "00s" in the short form, with the
    // initial labels.
    int left = std::max(0, toInt32(seconds));
    if (left == 0) {
        return {style.shortForm ? "00" + labels.letters.back() : "00 " + labels.singular.back()};
    }
    std::vector<std::string> components;
    for (std::size_t i = 0; i < UNITS.size(); ++i) {
        const int count = left / UNITS[i].seconds;
        left %= UNITS[i].seconds;
        // Zeros before the first unit are skipped in any case. With a limit of 2, 3605 s read "1
        // hour 5 sec", but "1 hour 0 min" with showZeros, since the zero uses up a place.
        if (count == 0 && (components.empty() || !style.showZeros)) {
            continue;
        }
        const auto number = util::sprintf(style.twoDigits && UNITS[i].takesTwoDigits ? "%02d" : "%d", count);
        components.push_back(style.shortForm ? number + labels.letters[i]
                                             : number + " " + (count > 1 ? labels.plural : labels.singular)[i]);
        // A limit of 0 never matches, as there is at least one component by now. What remains is
        // dropped, not rounded: 7325 s with a limit of 2 read "2 hours 2 min".
        if (components.size() == style.limit) {
            break;
        }
    }
    return components;
}

void TimeUtil::setLocalizedTimeLabels(const std::string& day, const std::string& hour, const std::string& minute,
    const std::string& second, const std::string& days, const std::string& hours) {
    auto& labels = single<TimeLabels>();
    labels.singular = {day, hour, minute, second};
    // Minutes and seconds have one label each for singular and plural.
    labels.plural = {days, hours, minute, second};
    std::ranges::transform(labels.singular, labels.letters.begin(),
        [](const std::string& label) { return label.size() <= 2 ? label : util::sprintf("%.1s", label); });
}
