#pragma once

#include "model/levels/CagesModel.h"
#include "model/levels/LevelsModel.h"

class TreasureHuntModel;

// How far the player has come, as the map shows it. It is made when the levels are ready.
class MapModel {
public:
    MapModel(LevelsModel& levelsModel, const InventoryItemLocksConfig& locks, TreasureHuntModel& treasureHuntModel)
        : levels(levelsModel), cages(levelsModel, locks), treasureHunt(treasureHuntModel),
          _shownArea(currentArea().index()) {}

    LevelsModel& levels;
    const CagesModel cages;
    TreasureHuntModel& treasureHunt;

    LevelModel& maxLevel() const { return levels.maxPlayerLevel(); }
    AreaModel& currentArea() const { return levels.getArea(maxLevel()); }
    AreaModel* nextArea() const { return levels.getArea(currentArea().index() + 1); } // may be none

    // Whether the player has reached another area since the last reset.
    bool currentAreaActivated() const { return currentArea().index() > _shownArea; }
    void resetCurrentAreaActivatedFlag() { _shownArea = currentArea().index(); }

private:
    int _shownArea;
};
