#pragma once

#include "runtime/Disposable.h"
#include "util/RetryTimer.h"

#include <set>
#include <vector>

class BackendService;
class PlayerHighScoreModel;
class SynchronizeScoresBackendAction;

// Brings the player's best results to the server, one upload at a time, until each has arrived.
class ScoresUpload : public Disposable {
public:
    explicit ScoresUpload(BackendService& backend);

    // They go up with what they are at that moment.
    void add(const std::vector<const PlayerHighScoreModel*>& scores);

private:
    void backend_readyHandler();
    void send();
    void uploaded(const SynchronizeScoresBackendAction& action);

    BackendService& _backend;
    std::set<const PlayerHighScoreModel*> _waiting;
    std::set<const PlayerHighScoreModel*> _beingSent;
    RetryTimer _retryTimer{Callback<>::to<&ScoresUpload::send>(this)};
};
