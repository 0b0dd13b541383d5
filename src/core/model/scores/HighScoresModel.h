#pragma once

#include "model/scores/PlayerHighScoreModel.h"
#include "model/scores/ScoresUpload.h"
#include "service/backend/LevelScoreVO.h"
#include "service/db/DBService.h"

// The player's best result in each level. It is ready when the stored ones are known; from then on each better one is
// stored, and brought to the server.
class HighScoresModel : public AbstractDelayedModel {
public:
    // Without a backend the results stay on this device.
    explicit HighScoresModel(DBService& db, BackendService* backend = nullptr);

    // The one record of that level.
    PlayerHighScoreModel& getPlayerHighScore(const LevelId& level);

    // With each registration: the best of both sides is the player's, here and there.
    void setBackendScores(std::vector<LevelScoreVO> scores);

private:
    void db_readyHandler();
    void scores_readHandler(const ReadDBAction<ScoreDBVO>& action);
    void score_changedHandler(const PlayerHighScoreModel& score);
    void mergeBackendScores();
    SqlStatement row(const PlayerHighScoreModel& score) const;

    DBService& _db;
    std::map<const LevelId*, std::unique_ptr<PlayerHighScoreModel>> _playerHighScores;
    bool _isLoading = true; // what changes now is known already
    std::optional<std::vector<LevelScoreVO>> _backendScores; // until they are merged
    std::unique_ptr<ScoresUpload> _upload;
};
