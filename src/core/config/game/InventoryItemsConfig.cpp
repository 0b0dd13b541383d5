#include "config/game/InventoryItemsConfig.h"

const InventoryItemConfig* InventoryItemsConfig::getInventoryItemConfig(InventoryItemType type) const {
    const auto found = items.find(type);
    return found == items.end() ? nullptr : &found->second;
}
