/*
 * Keeps the scores of friends for a level and tells when they become fresh or outdated. A running
 * timer is what makes them fresh: update() leads to its start, with or without an answer, and its
 * end, a changed list of friends or a backend that becomes ready outdates them. Listeners are told
 * only when the state changes.
 */
#include "model/friends/FriendsLevelHighScoresModel.h"

#include "model/friends/FriendsModel.h"
#include "model/levels/LevelId.h"
#include "runtime/EventLoop.h"
#include "runtime/Single.h"
#include "service/backend/BackendService.h"
#include "util/ErrorFactory.h"

FriendsLevelHighScoresModel::FriendsLevelHighScoresModel(
    const LevelId& level, BackendService& backend, FriendsModel& friends)
    : _level(level), _backend(backend), _friends(friends) {
    backend.becameReadyDelegate.addFunction<&FriendsLevelHighScoresModel::markAsOutdated>(this);
    friends.gameFriendsChangedDelegate.addFunction<&FriendsLevelHighScoresModel::friends_changedHandler>(this);
}

void FriendsLevelHighScoresModel::update() {
    if (_isUpdating) {
        return;
    }
    // Counts as fresh without being read. When the backend becomes ready, this is outdated at
    // once.
    if (!_backend.ready()) {
        markAsUpdated();
        return;
    }
    _isUpdating = true;
    _backend.scores.getFriendsScores(_level.levelGlobalIndex())
        ->triggerOnComplete<&FriendsLevelHighScoresModel::scores_receivedHandler>(this);
}

// The next account may not see whom the last one knew.
void FriendsLevelHighScoresModel::friends_changedHandler() {
    std::erase_if(_scores, [this](const auto& score) { return !_friends.getFriend(score.profile->userId); });
    markAsOutdated();
}

void FriendsLevelHighScoresModel::scores_receivedHandler(const GetFriendsScoresBackendAction& action) {
    _isUpdating = false;
    if (action.success()) {
        _retryTimer.reset();
        _scores.clear();
        for (const auto& [uid, points] : action.friendsScores()) {
            // Results of people whose profile isn't known are left out, so each entry has a
            // profile.
            if (const auto profile = _friends.getFriend(uid)) {
                _scores.push_back({profile, points});
            }
        }
    } else {
        ErrorFactory::reportError(
            this, "Can't receive friends scores for level " + _level.toString() + "!", action.errorMessage());
        // The old scores stay. The retry timer may outdate them before the five minutes are over.
        _retryTimer.start();
    }
    markAsUpdated();
}

void FriendsLevelHighScoresModel::markAsUpdated() {
    auto& timers = single<EventLoop>().timers();
    // Must be read before the new timer is set, because updated() looks at that timer.
    const bool wasOutdated = outdated();
    // Otherwise the old timer would cut the new time short: scores renewed after three minutes
    // would be outdated two minutes later, not five.
    timers.cancel(_freshnessTimer);
    _freshnessTimer = timers.once(5min, Callback<>::to<&FriendsLevelHighScoresModel::markAsOutdated>(this));
    if (wasOutdated) {
        updatedDelegate.call();
    }
}

void FriendsLevelHighScoresModel::markAsOutdated() {
    if (updated()) {
        single<EventLoop>().timers().cancel(_freshnessTimer);
        outdatedDelegate.call();
    }
}

FriendsLevelHighScoresModel& FriendsHighScoresModel::getFriendsHighScores(const LevelId& level) {
    // The key is the address, and the model keeps a reference to the level. So a level needs one
    // LevelId object that lives as long as this map.
    auto& scores = _levels[&level];
    if (!scores) {
        scores = std::make_unique<FriendsLevelHighScoresModel>(level, _backend, _friends);
    }
    return *scores;
}
