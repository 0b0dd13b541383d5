#pragma once

#include "tracking/GoogleAnalyticsTrackingController.h"
#include "tracking/KochavaTrackingController.h"

struct FirstLaunch;
class LevelsModel;

// Hands the events of a run of the game to web analytics and attribution, from the end of its start on.
class TrackingManager : public Disposable {
public:
    // `playerUuid` is that of the player's device.
    TrackingManager(const ApplicationStartupConfig& config, const FirstLaunch& firstLaunch,
        const std::string& playerUuid, const LevelsModel& levels);

private:
    void trackAction(const TrackingAction& action);

    bool _isFirstLaunch;
    const LevelsModel& _levels;
    std::string _signUpDate;
    std::string _testGroup;
    GoogleAnalyticsTrackingController _analytics;
    KochavaTrackingController _attribution;
};
