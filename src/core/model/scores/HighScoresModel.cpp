#include "model/scores/HighScoresModel.h"

#include "model/levels/LevelId.h"
#include "util/ErrorFactory.h"

HighScoresModel::HighScoresModel(DBService& db) : _db(db) {
    db.callWhenReady<&HighScoresModel::db_readyHandler>(this);
}

PlayerHighScoreModel& HighScoresModel::getPlayerHighScore(const LevelId& level) {
    auto& score = _playerHighScores[&level];
    if (!score) {
        score = std::make_unique<PlayerHighScoreModel>(level);
        score->changedDelegate.addFunction<&HighScoresModel::score_changedHandler>(this);
    }
    return *score;
}

void HighScoresModel::db_readyHandler() {
    _db.scores.getScores()->triggerOnComplete<&HighScoresModel::scores_readHandler>(this);
}

void HighScoresModel::scores_readHandler(const ReadDBAction<ScoreDBVO>& action) {
    if (!action.success()) {
        ErrorFactory::throwError(this, "Can't get player scores!", action.errorMessage());
    }
    for (const auto& [areaIndex, levelIndex, points, stars] : action.records()) {
        getPlayerHighScore(LevelId::getLevelId(areaIndex, levelIndex)).setHighScore(points, stars);
    }
    setReady();
}

void HighScoresModel::score_changedHandler(const PlayerHighScoreModel& score) {
    if (ready()) { // else it has just been read
        const LevelId& level = score.levelId();
        _db.perform({_db.scores.updateScore({level.areaIndex(), level.levelIndex(), score.points(), score.stars()})});
    }
}
