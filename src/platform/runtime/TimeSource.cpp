/*
 * Reads the machine's clocks as milliseconds: the one that the user can set for wallTime(), a
 * steady one for monotonicTime().
 */
#include "runtime/TimeSource.h"

#include <chrono>
#include <cmath>
#include <ctime>

namespace {

double milliseconds(std::chrono::nanoseconds time) { return std::chrono::duration<double, std::milli>(time).count(); }

double steadyTime() {
#ifdef CLOCK_BOOTTIME // the clock that goes on while the machine sleeps
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    // Added as whole nanoseconds, and only then turned into a double.
    return milliseconds(std::chrono::seconds(time.tv_sec) + std::chrono::nanoseconds(time.tv_nsec));
#else
    return milliseconds(std::chrono::steady_clock::now().time_since_epoch());
#endif
}

// Read once while the process sets up its globals, so monotonicTime() counts from about 0.
const double START = steadyTime();

} // namespace

double SystemTime::wallTime() const {
    return std::trunc(milliseconds(std::chrono::system_clock::now().time_since_epoch()));
}

double SystemTime::monotonicTime() const { return steadyTime() - START; }
