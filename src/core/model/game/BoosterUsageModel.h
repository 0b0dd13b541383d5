#pragma once

#include "model/inventory/InventoryItemType.h"

#include <map>
#include <string>

// Counts the boosters used in one game.
class BoosterUsageModel {
public:
    void boosterUsed(InventoryItemType type) { ++_counts[type]; }

    // The counts of the freeze, the auto-solve, the reshuffle and the same-type solver: "boosters_1_0_0_2".
    std::string toString() const;

private:
    std::map<InventoryItemType, int> _counts;
};
