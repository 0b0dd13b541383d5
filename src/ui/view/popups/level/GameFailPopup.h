#pragma once

#include "model/levels/LevelConstraintType.h"
#include "view/popups/level/AbstractGameContinuePopup.h"

struct InventoryItemsConfig;

// The time or the moves are over, and some more of them let the game go on.
class GameFailPopup : public AbstractGameContinuePopup {
public:
    GameFailPopup(const Surroundings& surroundings, LevelConstraintType type, const InventoryItemsConfig& items);

    // Whether the player has more time or moves, or can buy some. Else the game is over.
    static bool canHelp(IInventoryModel& inventory, LevelConstraintType type);
};
