#include "runtime/TimeSource.h"

#include <chrono>
#include <cmath>

namespace {

template <class Clock>
double milliseconds() {
    return std::chrono::duration<double, std::milli>(Clock::now().time_since_epoch()).count();
}

const double START = milliseconds<std::chrono::steady_clock>();

} // namespace

double SystemTime::wallTime() const { return std::trunc(milliseconds<std::chrono::system_clock>()); }

double SystemTime::monotonicTime() const { return milliseconds<std::chrono::steady_clock>() - START; }
