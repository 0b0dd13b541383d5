#pragma once

#include "model/game/constraints/AbstractConstraintModel.h"
#include "runtime/Timers.h"

// Counts whole seconds while it runs. What is left of a second when it stops is not counted, nor is the time that the
// machine sleeps.
class TimeConstraintModel : public AbstractConstraintModel {
public:
    TimeConstraintModel(int seconds, const ConstraintFreezeBoosterConfig& freezeConfig, Timers& timers);

    LevelConstraintType constraintType() const override { return LevelConstraintType::TIME; }

    void startTimer() override;
    void stopTimer() override;
    bool stopped() const override { return _stopped; }

    void reset() override;

protected:
    void onFrozenChanged() override;
    void onDispose() override;

private:
    void runClock();
    void awaitNextSecond();
    void timer_tickHandler();

    Timers& _timers;
    TimerId _timer;
    double _previousTick = 0;
    double _uncounted = 0; // milliseconds
    bool _stopped = false;
};
