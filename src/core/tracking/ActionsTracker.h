#pragma once

#include "tracking/TrackingAction.h"
#include "util/delegate/Delegate.h"

class LevelId;

// Takes the events for analytics, and words what their labels tell. Events are dropped while nobody listens.
class ActionsTracker {
public:
    static void trackAction(const TrackingAction& action);
    // What a new player has come to: "gameLoaded", "level1_start".
    static void trackCheckpoint(const std::string& name);
    static Delegate<const TrackingAction&>& actionDelegate();

    // The level that the player is on, which labels tell as "level_12".
    static void setCurrentLevel(const LevelId& level);
    static const LevelId* currentLevel(); // none before the first
    static std::string currentUserLevel();

    // How far the player has come: "maxLevel_12" and "area_2".
    static std::string getUserMaxLevel(const LevelId& maxLevel);
    static std::string getCurrentUserArea(const LevelId& maxLevel);

    // How many friends he could invite, and how many there are with those who play: "fb_3_13".
    static std::string traceFBFriends(std::size_t invitableFriends, std::size_t friends);
};
