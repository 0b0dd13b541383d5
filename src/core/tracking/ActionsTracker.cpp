/*
 * Hands events to the listeners of one shared delegate, and builds texts for their labels. The
 * methods are static and work on a single TrackerState, so callers share the listeners and the
 * current level. Indexes count from 0 and labels from 1, hence the + 1 in the texts.
 */
#include "tracking/ActionsTracker.h"

#include "model/levels/LevelId.h"
#include "runtime/Single.h"
#include "util/log/Log.h"

namespace {

struct TrackerState {
    Delegate<const TrackingAction&> actionDelegate;
    // Not owned: the level given to setCurrentLevel() must live until another one is set, as later
    // labels read it through this pointer.
    const LevelId* currentLevel = nullptr;
};

} // namespace

void ActionsTracker::trackAction(const TrackingAction& action) {
    // Without a listener the event isn't logged either.
    if (actionDelegate().size() > 0) {
        Log::i("Track:", action);
        actionDelegate().call(action);
    }
}

void ActionsTracker::trackCheckpoint(const std::string& name) {
    trackAction(CheckpointFirstSessionTrackingAction(name));
}

Delegate<const TrackingAction&>& ActionsTracker::actionDelegate() { return single<TrackerState>().actionDelegate; }

void ActionsTracker::setCurrentLevel(const LevelId& level) { single<TrackerState>().currentLevel = &level; }

const LevelId* ActionsTracker::currentLevel() { return single<TrackerState>().currentLevel; }

// A global index of 11 gives "level_12", and before the first level the text is "level_undefined".
std::string ActionsTracker::currentUserLevel() {
    const LevelId* level = currentLevel();
    return "level_" + (level ? std::to_string(level->levelGlobalIndex() + 1) : "undefined");
}

std::string ActionsTracker::getUserMaxLevel(const LevelId& maxLevel) {
    return util::sprintf("maxLevel_%d", maxLevel.levelGlobalIndex() + 1);
}

std::string ActionsTracker::getCurrentUserArea(const LevelId& maxLevel) {
    return util::sprintf("area_%d", maxLevel.areaIndex() + 1);
}

// The second number is a sum made here: 3 and 10 give "fb_3_13".
std::string ActionsTracker::traceFBFriends(std::size_t invitableFriends, std::size_t friends) {
    return util::sprintf("fb_%d_%d", invitableFriends, invitableFriends + friends);
}
