#pragma once

#include "config/game/InventoryItemConfig.h"

#include <map>

// What each booster and power-up does.
struct InventoryItemsConfig {
    bool freeReshuffle = false; // the first reshuffle that a game needs costs nothing
    std::map<InventoryItemType, InventoryItemConfig> items;

    const InventoryItemConfig* getInventoryItemConfig(InventoryItemType type) const;

    // get<MagnetPowerUpConfig>(): the defaults where the file has no block.
    template <class Config>
    Config get() const {
        for (const auto& [type, config] : items) {
            if (const Config* found = std::get_if<Config>(&config)) {
                return *found;
            }
        }
        return {};
    }
};
