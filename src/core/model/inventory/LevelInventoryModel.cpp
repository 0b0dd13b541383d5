#include "model/inventory/LevelInventoryModel.h"

#include "config/game/InventoryItemLocksConfig.h"
#include "model/levels/LevelId.h"

std::shared_ptr<IInventoryItemModel> LevelInventoryModel::getInventoryItem(InventoryItemType type, bool) {
    return _inventory.getInventoryItem(type, _level && _locks.getMinLevelIndex(type) == _level->levelGlobalIndex());
}
