/*
 * Subscribes to the stream of tracked actions and passes on those that clear its checks. The
 * constructor fixes what stays the same for the whole run, the sign-up day and the test group,
 * while the highest level is read anew for each action that goes out.
 */
#include "tracking/TrackingManager.h"

#include "config/ApplicationStartupConfig.h"
#include "config/FirstLaunch.h"
#include "model/levels/LevelId.h"
#include "model/levels/LevelModel.h"
#include "model/levels/LevelsModel.h"
#include "tracking/ActionsTracker.h"
#include "util/ErrorFactory.h"

#include <ctime>

namespace {

// "07.03.2016"
std::string dayText(double moment) {
    const auto seconds = static_cast<std::time_t>(moment / 1000);
    // The size counts the closing zero, so ten characters fit; strftime returns 0 for a longer
    // text, which gives "UNKNOWN".
    char text[sizeof "31.12.2016"];
    return std::strftime(text, sizeof text, "%d.%m.%Y", std::localtime(&seconds)) > 0 ? text : "UNKNOWN";
}

} // namespace

TrackingManager::TrackingManager(const ApplicationStartupConfig& config, const FirstLaunch& firstLaunch,
    const std::string& playerUuid, const LevelsModel& levels)
    : _isFirstLaunch(firstLaunch.isNow), _levels(levels), _signUpDate(dayText(firstLaunch.date)),
      _testGroup(config.testGroupName.value_or("NONE")), _analytics(config.googleAnalyticsTrackingId, playerUuid),
      _attribution(config, playerUuid) {
    // The members are built by now, so an action that arrives at once finds both controllers.
    ActionsTracker::actionDelegate().addFunction<&TrackingManager::trackAction>(this);
}

void TrackingManager::trackAction(const TrackingAction& action) {
    // The temporary action serves just to compare ids.
    if (action.onlyLogged || (!_isFirstLaunch && action.id == CheckpointFirstSessionTrackingAction("").id)) {
        return;
    }
    // The level below comes from this model, so an action that comes too early is reported and
    // dropped, not kept for later.
    if (!_levels.ready()) {
        ErrorFactory::reportError(this, action, "cancelled: LevelsModel is not ready");
        return;
    }
    // Counts from one: global index 0 is sent as 1.
    const int maxLevel = _levels.maxPlayerLevel().id().levelGlobalIndex() + 1;
    _analytics.track(action, {{"cd1", std::to_string(maxLevel)}, {"cd2", _signUpDate}, {"cd3", _testGroup}});
    _attribution.trackAction(action);
}
