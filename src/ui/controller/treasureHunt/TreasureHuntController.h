#pragma once

#include "runtime/Callback.h"
#include "runtime/Disposable.h"

#include <memory>
#include <vector>

class AbstractTreasureHuntPopup;
class MapHudTopPanel;
class TreasureHuntModel;
struct TreasureHuntReward;

// Tells the player of the treasure hunt, but only on the map: elsewhere its popups wait.
class TreasureHuntController : public Disposable {
public:
    // `play` leads on towards the treasures.
    TreasureHuntController(TreasureHuntModel& hunt, Callback<> play);
    ~TreasureHuntController() override;

    // Each treasure's coins join the map's counter when its popup has closed.
    void onEnterMapView(MapHudTopPanel& counters);
    void onLeaveMapView() { _counters = nullptr; }

private:
    void hunt_changedHandler();
    void hunt_rewardEarnedHandler(const TreasureHuntReward& reward);
    void handOverPopups();

    TreasureHuntModel& _hunt;
    Callback<> _play;
    MapHudTopPanel* _counters = nullptr; // only on the map
    bool _isStartUntold = false;
    struct News {
        std::shared_ptr<AbstractTreasureHuntPopup> popup;
        std::uint32_t coins = 0;
    };
    std::vector<News> _news;
};
