#include "model/scores/ScoresUpload.h"

#include "model/levels/LevelId.h"
#include "model/scores/PlayerHighScoreModel.h"
#include "runtime/EventLoop.h"
#include "runtime/Single.h"
#include "service/backend/BackendService.h"

#include <algorithm>

namespace {

constexpr Timers::Delay FIRST_RETRY_DELAY = 5s;
constexpr Timers::Delay LONGEST_RETRY_DELAY = 5min;

} // namespace

ScoresUpload::ScoresUpload(BackendService& backend) : _backend(backend), _retryDelay(FIRST_RETRY_DELAY) {
    backend.becameReadyDelegate.addFunction<&ScoresUpload::backend_readyHandler>(this);
}

void ScoresUpload::add(const std::vector<const PlayerHighScoreModel*>& scores) {
    _waiting.insert(scores.begin(), scores.end());
    if (!_retryTimer) {
        send();
    }
}

void ScoresUpload::backend_readyHandler() {
    single<EventLoop>().timers().cancel(_retryTimer);
    _retryDelay = FIRST_RETRY_DELAY;
    send();
}

void ScoresUpload::send() {
    if (_waiting.empty() || !_beingSent.empty() || !_backend.ready()) {
        return;
    }
    _beingSent.swap(_waiting);
    std::vector<LevelScoreVO> scores;
    for (const PlayerHighScoreModel* score : _beingSent) {
        scores.push_back({score->levelId().levelGlobalIndex(), score->points(), score->stars()});
    }
    _backend.scores.synchronizeScores(std::move(scores))->triggerOnComplete<&ScoresUpload::uploaded>(this);
}

void ScoresUpload::retryTimer_completeHandler() {
    _retryTimer = {};
    send();
}

void ScoresUpload::uploaded(const SynchronizeScoresBackendAction& action) {
    if (action.success()) {
        _beingSent.clear();
        _retryDelay = FIRST_RETRY_DELAY;
        send();
        return;
    }
    _waiting.merge(_beingSent);
    _beingSent.clear();
    _retryTimer = single<EventLoop>().timers().once(
        _retryDelay, Callback<>::to<&ScoresUpload::retryTimer_completeHandler>(this));
    _retryDelay = std::min(_retryDelay * 2, LONGEST_RETRY_DELAY);
}
