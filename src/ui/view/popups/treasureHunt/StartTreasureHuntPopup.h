#pragma once

#include "view/popups/treasureHunt/AbstractTreasureHuntPopup.h"

class TreasureHuntModel;
struct TreasureHuntReward;

// Where the three treasures lie, how long the hunt goes on, and the way to play. It closes when the hunt ends.
class StartTreasureHuntPopup : public AbstractTreasureHuntPopup {
public:
    StartTreasureHuntPopup(TreasureHuntModel& hunt, const Callback<>& play);

private:
    void addTreasure(const TreasureHuntReward& reward, Point place);
    void hunt_changedHandler();

    TreasureHuntModel& _hunt;
};
