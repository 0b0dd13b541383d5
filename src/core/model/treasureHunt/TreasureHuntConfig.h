#pragma once

#include "model/inventory/InventoryItemType.h"
#include "runtime/JsonView.h"

#include <array>

// A treasure of the hunt, and how it is shown.
struct TreasureHuntReward {
    InventoryItemType booster; // one of them
    std::uint32_t coins = 0;
    std::string animation;
    int level = 0; // where it lies: a global index
    bool earned = false;
};

// The treasure hunt, from treasureHunt.json.
struct TreasureHuntConfig {
    // Where the treasures lie and how long the hunt lasts, for a player in one of these areas, which count from 1.
    struct Location {
        int firstArea;
        int lastArea;
        std::array<int, 3> levels; // ahead of the player
        double length; // milliseconds
    };

    bool isOn = false;
    int minimumCompletedLevel = 0;
    double coolDown = 0; // milliseconds until the next hunt
    std::array<TreasureHuntReward, 3> rewards;
    std::vector<Location> locations;

    const Location* locationFor(int area) const;
    // Where the player stood when the treasures were laid out: a global index.
    int startLevel(const std::array<TreasureHuntReward, 3>& rewards) const;
};

// Off, with an error in the log, when the file lacks a treasure or knows no area.
TreasureHuntConfig readTreasureHuntConfig(JsonView file);
