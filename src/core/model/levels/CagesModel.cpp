/*
 * Works out a cage's state on each call from the level's global index, the item locks and the
 * player's progress.
 */
#include "model/levels/CagesModel.h"

#include "config/game/InventoryItemLocksConfig.h"
#include "model/levels/LevelId.h"
#include "model/levels/LevelsModel.h"

bool CagesModel::isCageLevel(const LevelModel& level) const {
    return !_locks.getItemsUnlockedAt(level.id().levelGlobalIndex()).empty();
}

std::optional<CageStatus> CagesModel::getStatusForLevel(const LevelModel& level) const {
    const int index = level.id().levelGlobalIndex();
    if (index < 2 || !isCageLevel(level)) {
        return {};
    }
    // With the player at global index 7, a cage at 5 is open and one at 7 still closed.
    return index < _levels.maxPlayerLevel().id().levelGlobalIndex() ? CageStatus::OPEN : CageStatus::CLOSED;
}
