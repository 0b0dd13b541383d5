/*
 * Builds an area's levels, each bound to the player's best score for it, and its lock where the
 * definition has requirements, and passes activation on to that lock.
 */
#include "model/levels/AreaModel.h"

#include "model/levels/areaName.h"
#include "model/scores/HighScoresModel.h"

AreaModel::AreaModel(int index, const AreaDefinition& definition, HighScoresModel& scores, AreasLocksModel& locks)
    : _index(index) {
    for (const LevelDefinition& level : definition.levels) {
        _levels.push_back(std::make_unique<LevelModel>(level, scores.getPlayerHighScore(*level.id)));
    }
    if (definition.unlockRequirements) {
        _lock = std::make_unique<AreaLockModel>(*this, *definition.unlockRequirements, locks);
    }
}

std::string AreaModel::name() const { return areaName(_index); }

void AreaModel::activate() {
    // The exchange sets the flag even without a lock, and lets repeated calls through to the lock
    // only once.
    if (!std::exchange(_active, true) && _lock) {
        _lock->activate();
    }
}
