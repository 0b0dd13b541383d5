#pragma once

#include "model/AbstractDelayedModel.h"
#include "model/levels/AreaModel.h"

struct GameConfig;

// All areas with their levels, and how far the player has come. It is ready when the packaged data and the player's
// best scores are known. Areas become active when he reaches them.
class LevelsModel : public AbstractDelayedModel {
public:
    LevelsModel(HighScoresModel& scores, AreasLocksModel& locks) : _scores(scores), _locks(locks) {}

    // Told once, when the packaged data has been loaded.
    void setDefinitions(std::vector<AreaDefinition> areas, const GameConfig& config);

    int areasCount() const { return static_cast<int>(_areas.size()); }
    AreaModel* getArea(int index) const; // none behind the last one
    AreaModel& getArea(const LevelModel& level) const;

    LevelModel& getLevel(const LevelId& level) const;
    LevelModel* getNextLevel(const LevelModel& level) const; // none after the last one
    LevelModel& firstLevel() const { return _areas.front()->firstLevel(); }
    LevelModel& lastAvailableLevel() const { return _areas.back()->lastLevel(); }
    LevelModel& maxPlayerLevel() const; // the first one without a star, or the last of all

private:
    void scores_readyHandler();
    void activateAreas();

    HighScoresModel& _scores;
    AreasLocksModel& _locks;
    std::vector<std::unique_ptr<AreaModel>> _areas;
};
