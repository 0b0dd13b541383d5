/*
 * Gathers scores in one set and sends them from another, so that one upload runs at a time.
 * Adding, the backend becoming ready, a finished upload and the retry timer all lead to the same
 * send, which returns when it has nothing to do or can't start.
 */
#include "model/scores/ScoresUpload.h"

#include "model/levels/LevelId.h"
#include "model/scores/PlayerHighScoreModel.h"
#include "service/backend/BackendService.h"

ScoresUpload::ScoresUpload(BackendService& backend) : _backend(backend) {
    backend.becameReadyDelegate.addFunction<&ScoresUpload::backend_readyHandler>(this);
}

void ScoresUpload::add(const std::vector<const PlayerHighScoreModel*>& scores) {
    _waiting.insert(scores.begin(), scores.end());
    if (!_retryTimer.running()) {
        send();
    }
}

void ScoresUpload::backend_readyHandler() {
    _retryTimer.reset();
    send();
}

void ScoresUpload::send() {
    if (_waiting.empty() || !_beingSent.empty() || !_backend.ready()) {
        return;
    }
    // A score that improves during the upload is added to the emptied set, and so goes up again
    // with its newer values.
    _beingSent.swap(_waiting);
    std::vector<LevelScoreVO> scores;
    for (const PlayerHighScoreModel* score : _beingSent) {
        scores.push_back({score->levelId().levelGlobalIndex(), score->points(), score->stars()});
    }
    _backend.scores.synchronizeScores(std::move(scores))->triggerOnComplete<&ScoresUpload::uploaded>(this);
}

void ScoresUpload::uploaded(const SynchronizeScoresBackendAction& action) {
    if (action.success()) {
        _beingSent.clear();
        _retryTimer.reset();
        send();
        return;
    }
    _waiting.merge(_beingSent);
    _beingSent.clear();
    _retryTimer.start();
}
