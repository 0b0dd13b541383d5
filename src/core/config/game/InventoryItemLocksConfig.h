#pragma once

#include "model/inventory/InventoryItemType.h"

#include <map>
#include <vector>

// From which level on the player has an item. Indexes of levels count from 0 over all areas.
struct InventoryItemLocksConfig {
    std::map<InventoryItemType, int> levelNumbers; // from 1; an item without one is never locked

    std::optional<int> getMinLevelIndex(InventoryItemType type) const;
    std::vector<InventoryItemType> getItemsUnlockedAt(int levelIndex) const;

    // On its own level an item is open once that is the newest one the player has reached.
    bool isLocked(InventoryItemType type, int levelIndex, int maxPlayerLevelIndex) const;
};
