#pragma once

#include "model/inventory/InventoryItemType.h"
#include "view/popups/treasureHunt/AbstractTreasureHuntPopup.h"

// All treasures are found, or the time is over.
class EndTreasureHuntPopup : public AbstractTreasureHuntPopup {
public:
    explicit EndTreasureHuntPopup(bool won);

private:
    void addPet(InventoryItemType booster, Point place, bool mirrored);
};
