#pragma once

#include "tracking/TrackingAction.h"
#include "util/delegate/Delegate.h"

class LevelId;

// Takes the events for analytics. They are dropped while nobody listens.
class ActionsTracker {
public:
    static void trackAction(const TrackingAction& action);
    static Delegate<const TrackingAction&>& actionDelegate();

    // The level that the player is on, which labels tell as "level_12".
    static void setCurrentLevel(const LevelId& level);
    static std::string currentUserLevel();
};
