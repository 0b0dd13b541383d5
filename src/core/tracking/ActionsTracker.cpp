#include "tracking/ActionsTracker.h"

#include "model/levels/LevelId.h"
#include "runtime/Single.h"
#include "util/log/Log.h"

namespace {

struct TrackerState {
    Delegate<const TrackingAction&> actionDelegate;
    const LevelId* currentLevel = nullptr;
};

} // namespace

void ActionsTracker::trackAction(const TrackingAction& action) {
    if (actionDelegate().size() > 0) {
        Log::i("Track:", action);
        actionDelegate().call(action);
    }
}

Delegate<const TrackingAction&>& ActionsTracker::actionDelegate() { return single<TrackerState>().actionDelegate; }

void ActionsTracker::setCurrentLevel(const LevelId& level) { single<TrackerState>().currentLevel = &level; }

std::string ActionsTracker::currentUserLevel() {
    const LevelId* level = single<TrackerState>().currentLevel;
    return "level_" + (level ? std::to_string(level->levelGlobalIndex() + 1) : "undefined");
}
