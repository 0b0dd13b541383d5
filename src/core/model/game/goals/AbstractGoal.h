#pragma once

#include "model/levels/LevelGoalType.h"
#include "runtime/Disposable.h"
#include "util/delegate/Delegate.h"

// What wins a layout, or a level of several layouts, and how far the player has come.
class AbstractGoal : public Disposable {
public:
    Delegate<> progressChangeDelegate;
    Delegate<> completedDelegate; // may come again with every further pair

    virtual LevelGoalType goalType() const = 0;
    virtual int progress() const = 0;
    virtual int value() const = 0; // what the progress aims at
    virtual bool isObjectiveComplete() const { return progress() >= value(); }

    // After the tiles have been put back.
    virtual void reset() { progressChangeDelegate.call(); }

protected:
    void announceProgress();
};
