#pragma once

#include "model/scores/PlayerHighScoreModel.h"
#include "service/db/DBService.h"

// The player's best result in each level. It is ready when the stored ones are known; from then on each better one is
// stored.
class HighScoresModel : public AbstractDelayedModel {
public:
    explicit HighScoresModel(DBService& db);

    // The one record of that level.
    PlayerHighScoreModel& getPlayerHighScore(const LevelId& level);

private:
    void db_readyHandler();
    void scores_readHandler(const ReadDBAction<ScoreDBVO>& action);
    void score_changedHandler(const PlayerHighScoreModel& score);

    DBService& _db;
    std::map<const LevelId*, std::unique_ptr<PlayerHighScoreModel>> _playerHighScores;
};
