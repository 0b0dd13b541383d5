#pragma once

#include "runtime/Disposable.h"
#include "runtime/Timers.h"

class ApplicationService;
class EnergyModel;

// Calls the player back: when his lives are full again, for the daily reward, for the next treasure hunt, and after
// three and seven days without a game. Each start of the game plans all of it anew.
class LocalNotificationsModel : public Disposable {
public:
    LocalNotificationsModel(ApplicationService& services, EnergyModel& energy);

    // By the game's clock; none when no hunt is waited for.
    void setNextTreasureHunt(std::optional<double> startTime);

private:
    void strings_loadedHandler();
    void energy_changedHandler();
    void facebook_connectedStateChangedHandler();
    void clearBadge();
    void cancelEnergyNotification();
    void planTreasureHunt();

    ApplicationService& _services;
    EnergyModel& _energy;
    TimerId _energyTimer;
    std::optional<double> _nextTreasureHunt;
};
