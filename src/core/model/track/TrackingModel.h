#pragma once

#include "model/inventory/InventoryItemType.h"
#include "util/delegate/Delegate.h"

// What the player does, for all who count it.
struct TrackingModel {
    Delegate<InventoryItemType> usedPowerupOrBooster;
};
