#pragma once

#include "view/popups/treasureHunt/AbstractTreasureHuntPopup.h"

class TreasureHuntModel;
struct TreasureHuntReward;

// Where the three treasures lie, and how long the hunt goes on. It closes when the hunt ends.
class StartTreasureHuntPopup : public AbstractTreasureHuntPopup {
public:
    explicit StartTreasureHuntPopup(TreasureHuntModel& hunt);

private:
    void addTreasure(const TreasureHuntReward& reward, Point place);
    void hunt_changedHandler();

    TreasureHuntModel& _hunt;
};
