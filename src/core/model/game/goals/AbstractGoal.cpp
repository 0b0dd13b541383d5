/*
 * Tells of the progress first, and then of the completion if the goal is reached.
 */
#include "model/game/goals/AbstractGoal.h"

void AbstractGoal::announceProgress() {
    progressChangeDelegate.call();
    if (isObjectiveComplete()) {
        completedDelegate.call();
    }
}
