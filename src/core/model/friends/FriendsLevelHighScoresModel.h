#pragma once

#include "runtime/Disposable.h"
#include "service/fb/vo/FacebookUserProfile.h"
#include "util/RetryTimer.h"
#include "util/delegate/Delegate.h"

#include <cstdint>
#include <map>

class BackendService;
class FriendsModel;
class GetFriendsScoresBackendAction;
class LevelId;

struct FriendLevelHighScore {
    FacebookUserProfilePtr profile;
    std::uint32_t scorePoints;
};

// The best results of the player's friends in a level. They are read when somebody asks for it, and fresh for five
// minutes. Nobody waits for a server that isn't there, or refuses: what there is counts as fresh until the next try.
class FriendsLevelHighScoresModel : public Disposable {
public:
    FriendsLevelHighScoresModel(const LevelId& level, BackendService& backend, FriendsModel& friends);

    Delegate<> updatedDelegate; // it was outdated before
    Delegate<> outdatedDelegate;

    const LevelId& levelId() const { return _level; }
    const std::vector<FriendLevelHighScore>& scores() const { return _scores; } // in the server's order

    bool updated() const { return static_cast<bool>(_freshnessTimer); }
    bool outdated() const { return !updated(); }
    void update();

private:
    void friends_changedHandler();
    void scores_receivedHandler(const GetFriendsScoresBackendAction& action);
    void markAsUpdated();
    void markAsOutdated();

    const LevelId& _level;
    BackendService& _backend;
    FriendsModel& _friends;
    std::vector<FriendLevelHighScore> _scores;
    bool _isUpdating = false;
    TimerId _freshnessTimer;
    RetryTimer _retryTimer{Callback<>::to<&FriendsLevelHighScoresModel::markAsOutdated>(this)};
};

// Those of all levels, each made when it is first asked for.
class FriendsHighScoresModel {
public:
    FriendsHighScoresModel(BackendService& backend, FriendsModel& friends) : _backend(backend), _friends(friends) {}

    FriendsLevelHighScoresModel& getFriendsHighScores(const LevelId& level);

private:
    BackendService& _backend;
    FriendsModel& _friends;
    std::map<const LevelId*, std::unique_ptr<FriendsLevelHighScoresModel>> _levels;
};
