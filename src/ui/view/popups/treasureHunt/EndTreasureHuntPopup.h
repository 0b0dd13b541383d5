#pragma once

#include "model/treasureHunt/TreasureHuntModel.h"
#include "view/popups/treasureHunt/AbstractTreasureHuntPopup.h"

// All treasures are found, or the time is over. It promises another hunt unless this was the last one.
class EndTreasureHuntPopup : public AbstractTreasureHuntPopup {
public:
    EndTreasureHuntPopup(const TreasureHuntModel::Rewards& treasures, bool isLast);

private:
    EndTreasureHuntPopup(const TreasureHuntModel::Rewards& treasures, bool isLast, bool won);
    void addPet(InventoryItemType booster, Point place, bool mirrored);
};
