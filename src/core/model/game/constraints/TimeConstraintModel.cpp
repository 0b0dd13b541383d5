/*
 * Counts a value of seconds down with one-shot timers, which the tick handler sets again. The time
 * that passes gathers in _uncounted; whole seconds go off the value and the rest shortens the next
 * wait. Stopping, freezing, resetting and disposing cancel the timer, and the end of a freeze
 * starts it again only if the clock is not stopped.
 */
#include "model/game/constraints/TimeConstraintModel.h"

#include "runtime/Numbers.h"

namespace {

constexpr double SECOND = 1000;
constexpr double LONGEST_TICK = 60 * SECOND; // the machine has slept if one takes longer

} // namespace

TimeConstraintModel::TimeConstraintModel(
    int seconds, const ConstraintFreezeBoosterConfig& freezeConfig, Timers& timers)
    : AbstractConstraintModel(seconds, freezeConfig), _timers(timers) {}

void TimeConstraintModel::startTimer() {
    _stopped = false;
    if (!frozen()) {
        runClock();
    }
    constraintChangeDelegate.call(*this);
}

void TimeConstraintModel::stopTimer() {
    _stopped = true;
    _timers.cancel(_timer);
    constraintChangeDelegate.call(*this);
}

void TimeConstraintModel::reset() {
    _timers.cancel(_timer);
    AbstractConstraintModel::reset();
}

void TimeConstraintModel::onFrozenChanged() {
    if (frozen()) {
        _timers.cancel(_timer);
    } else if (!_stopped) {
        runClock();
    }
    constraintChangeDelegate.call(*this);
}

void TimeConstraintModel::onDispose() {
    _timers.cancel(_timer);
    AbstractConstraintModel::onDispose();
}

void TimeConstraintModel::runClock() {
    _uncounted = 0;
    // Taken anew, so that the pause before this start does not count as part of the first tick.
    _previousTick = _timers.now();
    awaitNextSecond();
}

void TimeConstraintModel::awaitNextSecond() {
    _timers.cancel(_timer);
    _timer = _timers.once(
        Timers::Delay(SECOND - _uncounted), Callback<>::to<&TimeConstraintModel::timer_tickHandler>(this));
}

void TimeConstraintModel::timer_tickHandler() {
    const double now = _timers.now();
    const double passed = now - std::exchange(_previousTick, now);
    _uncounted += passed <= LONGEST_TICK ? passed : 0;

    // A tick that comes after 2300 ms takes off 2 seconds, keeps 300 ms and waits 700 ms for the
    // next.
    const int seconds = toInt32(_uncounted / SECOND);
    _uncounted -= seconds * SECOND;
    awaitNextSecond();
    if (seconds > 0) {
        setValue(value() - seconds);
    }
    if (value() <= 0) {
        // The next wait was already set above and must go, or the clock would tick on after the
        // end.
        _timers.cancel(_timer);
        setValue(0);
        timeFinishedDelegate.call(*this);
    }
}
