#pragma once

#include "runtime/Callback.h"
#include "runtime/Disposable.h"

#include <memory>
#include <vector>

class AbstractTreasureHuntPopup;
class TreasureHuntModel;
struct TreasureHuntReward;

// Tells the player of the treasure hunt, but never during a game: then its popups wait for the map.
class TreasureHuntController : public Disposable {
public:
    // `play` leads on towards the treasures.
    TreasureHuntController(TreasureHuntModel& hunt, Callback<> play);
    ~TreasureHuntController() override;

    void onEnterMapView();
    void onEnterGameView() { _isMapActive = false; }

private:
    void hunt_changedHandler();
    void hunt_rewardEarnedHandler(const TreasureHuntReward& reward);
    void addPopup(std::shared_ptr<AbstractTreasureHuntPopup> popup);
    void handOverPopups();

    TreasureHuntModel& _hunt;
    Callback<> _play;
    bool _isMapActive = false;
    std::vector<std::shared_ptr<AbstractTreasureHuntPopup>> _popups;
};
