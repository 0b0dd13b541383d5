/*
 * Moves the game's clock by a difference that is kept in local storage, applied by
 * initClockDevDiff() and replaced by setDevDiff().
 */
#include "util/DevClockHelper.h"

#include "runtime/Single.h"
#include "util/Clock.h"
#include "util/LocalStorage.h"

#include <nlohmann/json.hpp>
#include <utility>

namespace {

struct DevTime {
    double difference = 0;
};

JsonTree storedShift() { return LocalStorage::getObject("devTimeDiff", std::make_shared<Json>(Json{{"value", 0}})); }

void shiftClock(double difference) {
    const double before = std::exchange(single<DevTime>().difference, difference);
    // The previous shift is taken off first, so that shifts don't add up: going from 1000 to 3000
    // moves the clock by 2000.
    Clock::setTime(Clock::time() - before + difference);
}

} // namespace

void DevClockHelper::initClockDevDiff() { shiftClock(JsonView(storedShift())["value"].real()); }

double DevClockHelper::devDiff() { return single<DevTime>().difference; }

void DevClockHelper::setDevDiff(double difference) {
    (*storedShift())["value"] = difference;
    LocalStorage::persist();
    shiftClock(difference);
}
