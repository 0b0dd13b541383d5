#include "config/game/InventoryItemLocksConfig.h"

std::optional<int> InventoryItemLocksConfig::getMinLevelIndex(InventoryItemType type) const {
    const auto found = levelNumbers.find(type);
    return found == levelNumbers.end() ? std::nullopt : std::optional(found->second - 1);
}

std::vector<InventoryItemType> InventoryItemLocksConfig::getItemsUnlockedAt(int levelIndex) const {
    std::vector<InventoryItemType> types;
    for (const auto& [type, levelNumber] : levelNumbers) {
        if (levelNumber == levelIndex + 1) {
            types.push_back(type);
        }
    }
    return types;
}

bool InventoryItemLocksConfig::isLocked(InventoryItemType type, int levelIndex, int maxPlayerLevelIndex) const {
    const std::optional<int> unlocksAt = getMinLevelIndex(type);
    if (!unlocksAt || *unlocksAt < 0) {
        return false;
    }
    return levelIndex == maxPlayerLevelIndex ? levelIndex < *unlocksAt : maxPlayerLevelIndex <= *unlocksAt;
}
