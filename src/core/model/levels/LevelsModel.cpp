/*
 * Owns the areas, finds levels and their neighbours, and activates areas as the player reaches
 * them. setDefinitions trims the catalogue, sets the global indexes, builds the areas and then
 * waits for the scores. After that scores_readyHandler listens to each level and reports
 * readiness. activateAreas does its work once the social actions are ready, and again when a level
 * is passed.
 */
#include "model/levels/LevelsModel.h"

#include "assets/MapAssetsBundle.h"
#include "config/game/GameConfig.h"
#include "model/levels/AreasLocksModel.h"
#include "model/levels/LevelId.h"
#include "model/scores/HighScoresModel.h"
#include "model/social/SocialActionsModel.h"
#include "runtime/Numbers.h"

void LevelsModel::setDefinitions(std::vector<AreaDefinition> areas, const GameConfig& config) {
    // The smallest count wins. A configured count of 0 sets no limit, as the number of defined
    // areas stands in for it.
    const std::size_t limits[] = {areas.size(), MapAssetsBundle::AREAS_COUNT,
        config.availableAreasCount > 0 ? config.availableAreasCount : areas.size()};
    areas.resize(std::ranges::min(limits));
    std::vector<int> levelCounts;
    for (AreaDefinition& area : areas) {
        levelCounts.push_back(static_cast<int>(area.levels.size()));
        for (auto& [id, goal, constraint, stars] : area.levels) {
            if (constraint.constraintType == LevelConstraintType::TIME) {
                // The loop binds by reference, so this changes the definition the area is built
                // from: 60 seconds with a multiplier of 1.5 become 90.
                constraint.value = toUint32(constraint.value * config.timeConstraintMultiplier);
            }
        }
    }
    LevelId::updateLevelsGlobalIDs(levelCounts); // by which the locks find their records
    for (const AreaDefinition& area : areas) {
        // The number of areas built so far is the index of the next one.
        _areas.push_back(std::make_unique<AreaModel>(areasCount(), area, _scores, _locks));
    }
    _scores.callWhenReady<&LevelsModel::scores_readyHandler>(this);
}

AreaModel* LevelsModel::getArea(int index) const {
    return index >= 0 && index < areasCount() ? _areas[index].get() : nullptr;
}

AreaModel& LevelsModel::getArea(const LevelModel& level) const { return *_areas.at(level.id().areaIndex()); }

LevelModel& LevelsModel::getLevel(const LevelId& level) const {
    return _areas.at(level.areaIndex())->getLevel(level.levelIndex());
}

LevelModel* LevelsModel::getNextLevel(const LevelModel& level) const {
    const AreaModel& area = getArea(level);
    if (&level != &area.lastLevel()) {
        return &area.getLevel(level.id().levelIndex() + 1);
    }
    const AreaModel* nextArea = getArea(area.index() + 1);
    return nextArea ? &nextArea->firstLevel() : nullptr;
}

LevelModel& LevelsModel::maxPlayerLevel() const {
    for (const auto& area : _areas) {
        for (int i = 0; i < area->levelsCount(); ++i) {
            // The first gap decides: with all levels passed but the sixth, the sixth is returned,
            // however many follow it.
            if (!area->getLevel(i).passed()) {
                return area->getLevel(i);
            }
        }
    }
    return lastAvailableLevel();
}

void LevelsModel::scores_readyHandler() {
    for (const auto& area : _areas) {
        for (int i = 0; i < area->levelsCount(); ++i) {
            // Levels passed before this point give no signal here; the call at the end of this
            // method covers them.
            area->getLevel(i).passedDelegate.addFunction<&LevelsModel::activateAreas>(this);
        }
    }
    setReady();
    _locks.socialActions.callWhenReady<&LevelsModel::activateAreas>(this);
}

// Not before the locks' records are known: one that has been reached already must not begin to wait anew.
void LevelsModel::activateAreas() {
    if (!_locks.socialActions.ready()) {
        return;
    }
    const AreaModel* previous = nullptr;
    for (const auto& area : _areas) {
        // The first area has no predecessor to pass. A star in an area's own first level also
        // counts, so an area already played in is activated even if the last level before it has
        // none.
        if (!previous || previous->passed() || area->firstLevel().passed()) {
            area->activate();
        }
        previous = area.get();
    }
}
