#pragma once

#include "model/inventory/InventoryItemType.h"
#include "model/track/GameStatistics.h"
#include "util/delegate/Delegate.h"

// What the player does, for the quests that count it. (What analytics hear of goes through the ActionsTracker.)
struct TrackingModel {
    Delegate<const GameStatistics&> endedGame;
    Delegate<InventoryItemType> usedPowerupOrBooster;
    Delegate<int> sendGifts; // to so many friends
    Delegate<int> sendInvites;
};
