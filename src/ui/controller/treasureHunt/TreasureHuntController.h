#pragma once

#include "runtime/Callback.h"
#include "runtime/Disposable.h"

#include <memory>
#include <vector>

class AbstractTreasureHuntPopup;
class TreasureHuntModel;
struct TreasureHuntReward;

// Tells the player of the treasure hunt, but only on the map: elsewhere its popups wait.
class TreasureHuntController : public Disposable {
public:
    // `play` leads on towards the treasures.
    TreasureHuntController(TreasureHuntModel& hunt, Callback<> play);
    ~TreasureHuntController() override;

    void onEnterMapView();
    void onLeaveMapView() { _isMapActive = false; }

private:
    void hunt_changedHandler();
    void hunt_rewardEarnedHandler(const TreasureHuntReward& reward);
    void handOverPopups();

    TreasureHuntModel& _hunt;
    Callback<> _play;
    bool _isMapActive = false;
    bool _isStartUntold = false;
    std::vector<std::shared_ptr<AbstractTreasureHuntPopup>> _popups;
};
