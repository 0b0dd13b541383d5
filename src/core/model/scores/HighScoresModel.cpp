/*
 * Holds the player's best result for each level and keeps the database and the server in step with
 * it. The stored scores are read first; the server's may arrive earlier or later, but they are
 * merged only after that, since the comparison needs both sides. While _isLoading is set, changes
 * that come from either source aren't written or uploaded one by one.
 */
#include "model/scores/HighScoresModel.h"

#include "model/levels/LevelId.h"
#include "util/ErrorFactory.h"

HighScoresModel::HighScoresModel(DBService& db, BackendService* backend)
    : _db(db), _upload(backend ? std::make_unique<ScoresUpload>(*backend) : nullptr) {
    db.callWhenReady<&HighScoresModel::db_readyHandler>(this);
}

PlayerHighScoreModel& HighScoresModel::getPlayerHighScore(const LevelId& level) {
    // The key is the address, so a level must be represented by one LevelId object. The scores are
    // held by pointer, and references to them outlast later insertions.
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
        // The throw leaves the model not ready, so the server's scores aren't merged with an
        // incomplete record.
        ErrorFactory::throwError(this, "Can't get player scores!", action.errorMessage());
    }
    for (const auto& [areaIndex, levelIndex, points, stars] : action.records()) {
        getPlayerHighScore(LevelId::getLevelId(areaIndex, levelIndex)).setHighScore(points, stars);
    }
    // Lowered before the model reports ready, because a score that a listener changes then has to
    // be stored.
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
    _db.keep({row(score)});
    if (_upload) {
        _upload->add({&score});
    }
}

// All that is better there is stored together, and all that is better here goes up. Levels that this catalogue lacks
// have no number that the server would understand.
void HighScoresModel::mergeBackendScores() {
    // Takes the scores out, so that one delivery is merged once.
    const auto backendScores = *std::exchange(_backendScores, {});
    std::map<const LevelId*, LevelScoreVO> known;
    for (const LevelScoreVO& backend : backendScores) {
        if (const LevelId* level = LevelId::getLevelIdByLevelGlobalIndex(backend.levelGlobalIndex)) {
            known[level] = backend;
        }
    }
    std::vector<SqlStatement> rows;
    std::vector<const PlayerHighScoreModel*> better;
    _isLoading = true;
    for (int i = 0; i < LevelId::totalLevelsCount(); ++i) {
        const LevelId& level = *LevelId::getLevelIdByLevelGlobalIndex(i);
        PlayerHighScoreModel& score = getPlayerHighScore(level);
        // A level that the server didn't name gets a default entry here, and a local result above
        // that goes up.
        const LevelScoreVO& backend = known[&level];
        if (score.points() > backend.points || score.stars() > backend.stars) {
            better.push_back(&score);
        }
        // Not an else, since points and stars are compared apart. With 500 points and 1 star here,
        // and 400 points and 3 stars there, the level is both uploaded and updated.
        if (backend.points > score.points() || backend.stars > score.stars()) {
            score.setHighScore(backend.points, backend.stars);
            // The row is made after the update, from what the score then holds.
            rows.push_back(row(score));
        }
    }
    _isLoading = false;
    if (!rows.empty()) {
        _db.keep(std::move(rows));
    }
    if (_upload) {
        _upload->add(better);
    }
}

SqlStatement HighScoresModel::row(const PlayerHighScoreModel& score) const {
    const LevelId& level = score.levelId();
    return _db.scores.updateScore({level.areaIndex(), level.levelIndex(), score.points(), score.stars()});
}
