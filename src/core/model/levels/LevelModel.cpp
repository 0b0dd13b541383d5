/*
 * Joins a level's definition with the player's best score and turns the score's changes into one
 * signal that the level is passed.
 */
#include "model/levels/LevelModel.h"

#include "model/levels/LevelId.h"
#include "model/levels/areaName.h"
#include "model/scores/PlayerHighScoreModel.h"

// Stars that are there already set the flag without a signal.
LevelModel::LevelModel(const LevelDefinition& definition, PlayerHighScoreModel& playerHighScore)
    : _definition(definition), _playerHighScore(playerHighScore), _passed(playerHighScore.stars() > 0) {
    playerHighScore.changedDelegate.addFunction<&LevelModel::playerHighScore_changedHandler>(this);
}

std::string LevelModel::name() const {
    return areaName(id().areaIndex()) + "#" + std::to_string(id().levelIndex() + 1);
}

bool LevelModel::isLower(int levelGlobalIndex) const { return id().levelGlobalIndex() < levelGlobalIndex; }

std::string LevelModel::toString() const {
    return name() + "(" + std::to_string(id().areaIndex()) + "." + std::to_string(id().levelIndex()) + ")";
}

void LevelModel::playerHighScore_changedHandler() {
    if (!_passed && _playerHighScore.stars() > 0) {
        // Set before the call, so that listeners such as LevelsModel already see the level as
        // passed and a further change can't signal twice.
        _passed = true;
        passedDelegate.call(*this);
    }
}
