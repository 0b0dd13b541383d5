#pragma once

#include "view/popups/level/AbstractGameContinuePopup.h"

// No free pair is left, but a booster can free the board.
class BoosterGameUnsolvablePopup : public AbstractGameContinuePopup {
public:
    BoosterGameUnsolvablePopup(
        const Surroundings& surroundings, const std::shared_ptr<IInventoryItemModel>& booster, bool isFree = false);

    // Whether the player has the booster, or can buy it. Else the game is over.
    static bool canHelp(const IInventoryItemModel& booster, bool isFree = false);
};
