#pragma once

#include "model/requests/RequestsModel.h"
#include "service/backend/FriendVO.h"
#include "service/fb/vo/FacebookUserProfile.h"

#include <unordered_map>

class InvalidateFriendsBackendAction;
class LevelId;

struct GameFriend {
    FacebookUserProfilePtr profile;
    const LevelId* maxLevel; // the newest one that he has reached, or none behind the last
};

struct FriendRequest {
    FacebookUserProfilePtr sender;
    ReceivedRequest request;
};

// The player's friends: those who play, as both the social network and the server know them, and those who can be
// invited. Without his permission there are none.
class FriendsModel : public Disposable {
public:
    FriendsModel(FacebookModel& facebook, BackendService& backend, RequestsModel& requests);

    // Somebody has come or gone. The first one is for both kinds of friends, and called before the others.
    Delegate<> friendsChangedDelegate;
    Delegate<> gameFriendsChangedDelegate;
    Delegate<> invitableFriendsChangedDelegate;
    Delegate<> levelFriendsChangedDelegate; // also when a friend has reached another level
    Delegate<> requestsChangedDelegate;

    const std::vector<GameFriend>& gameFriends() const { return _gameFriends; } // in the server's order
    const FacebookUserProfiles& invitableFriends() const;
    // Nobody is known yet who could get such a request, or without a kind who has sent one, but the answers are on
    // their way.
    bool isReading(std::optional<RequestKind> kind) const;
    FacebookUserProfilePtr getFriend(const std::string& uid) const; // of either kind, or none
    const FacebookUserProfiles& getLevelFriends(const LevelId& level) const;

    // Who may get it now: nobody who has got the same lately.
    FacebookUserProfiles getFriendsForRequest(const RequestType& type) const;

    // What waits for the player's answer. Those of people whom he doesn't know yet are left out.
    std::vector<FriendRequest> requests() const;
    bool canAnswerRequests() const; // any of them, now

    // With each registration.
    void setBackendFriends(std::vector<FriendVO> friends);

private:
    void facebook_permissionChangedHandler();
    void facebook_friendsChangedHandler();
    void facebook_invitableFriendsChangedHandler();
    void backend_readyHandler();
    void readBackendFriends();
    void friends_receivedHandler(const InvalidateFriendsBackendAction& action);
    void updateGameFriends();
    void updatePeople();

    FacebookModel& _facebook;
    BackendService& _backend;
    RequestsModel& _requests;
    std::vector<FriendVO> _backendFriends;
    bool _backendKnowsNobody = false; // it remembers a time without the permission
    bool _isReadingBackend = false;
    std::vector<GameFriend> _gameFriends;
    std::unordered_map<const LevelId*, FacebookUserProfiles> _levelFriends;
    std::unordered_map<std::string, FacebookUserProfilePtr> _people; // all whom the player knows, by their ids
};
