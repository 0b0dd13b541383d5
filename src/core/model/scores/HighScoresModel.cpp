#include "model/scores/HighScoresModel.h"

#include "model/levels/LevelId.h"
#include "util/ErrorFactory.h"

HighScoresModel::HighScoresModel(DBService& db, BackendService* backend)
    : _db(db), _upload(backend ? std::make_unique<ScoresUpload>(*backend) : nullptr) {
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

void HighScoresModel::setBackendScores(std::vector<LevelScoreVO> scores) {
    _backendScores = std::move(scores);
    if (ready()) {
        mergeBackendScores();
    }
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
    _isLoading = false;
    setReady();
    if (_backendScores) {
        mergeBackendScores();
    }
}

void HighScoresModel::score_changedHandler(const PlayerHighScoreModel& score) {
    if (_isLoading) {
        return;
    }
    _db.perform({row(score)});
    if (_upload) {
        _upload->add({&score});
    }
}

// All that is better there is stored together, and all that is better here goes up.
void HighScoresModel::mergeBackendScores() {
    const auto backendScores = *std::exchange(_backendScores, {});
    std::map<const PlayerHighScoreModel*, const LevelScoreVO*> known;
    std::vector<SqlStatement> rows;
    _isLoading = true;
    for (const LevelScoreVO& backend : backendScores) {
        if (const LevelId* level = LevelId::getLevelIdByLevelGlobalIndex(backend.levelGlobalIndex)) {
            PlayerHighScoreModel& score = getPlayerHighScore(*level);
            known[&score] = &backend;
            if (backend.points > score.points() || backend.stars > score.stars()) {
                score.setHighScore(backend.points, backend.stars);
                rows.push_back(row(score));
            }
        }
    }
    _isLoading = false;
    if (!rows.empty()) {
        _db.perform(std::move(rows));
    }
    std::vector<const PlayerHighScoreModel*> better;
    for (const auto& [level, score] : _playerHighScores) {
        const LevelScoreVO* backend = known[score.get()];
        if (score->points() > (backend ? backend->points : 0) || score->stars() > (backend ? backend->stars : 0)) {
            better.push_back(score.get());
        }
    }
    if (_upload) {
        _upload->add(better);
    }
}

SqlStatement HighScoresModel::row(const PlayerHighScoreModel& score) const {
    const LevelId& level = score.levelId();
    return _db.scores.updateScore({level.areaIndex(), level.levelIndex(), score.points(), score.stars()});
}
