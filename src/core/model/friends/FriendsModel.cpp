/*
 * Joins the friends that the backend knows, with their highest levels, to the profiles from
 * Facebook. Both sources arrive in no fixed order, so each is kept, and the game friends are built
 * again when either changes. People are looked up by id in one map, which also decides which
 * requests and scores can be shown. When the friends permission arrives, missing lists are read
 * and the backend is asked for its friends, at once or when it is ready.
 */
#include "model/friends/FriendsModel.h"

#include "model/facebook/FacebookModel.h"
#include "model/levels/LevelId.h"
#include "service/backend/BackendService.h"
#include "service/fb/actions/GetUsersProfilesFacebookServiceAction.h"

#include <algorithm>

FriendsModel::FriendsModel(FacebookModel& facebook, BackendService& backend, RequestsModel& requests)
    : _facebook(facebook), _backend(backend), _requests(requests) {
    // Whoever needs no detail can listen to one delegate for both kinds of friends.
    gameFriendsChangedDelegate.addFunction({lifetime(), [this] { friendsChangedDelegate.call(); }});
    invitableFriendsChangedDelegate.addFunction({lifetime(), [this] { friendsChangedDelegate.call(); }});
    requests.receivedRequestsChangedDelegate.addFunction({lifetime(), [this] { requestsChangedDelegate.call(); }});
    backend.becameReadyDelegate.addFunction<&FriendsModel::backend_readyHandler>(this);
    facebook.friendsPermissionChangedDelegate.addFunction<&FriendsModel::facebook_permissionChangedHandler>(this);
    facebook.friendsChangedDelegate.addFunction<&FriendsModel::facebook_friendsChangedHandler>(this);
    facebook.invitableFriendsChangedDelegate.addFunction<&FriendsModel::facebook_invitableFriendsChangedHandler>(
        this);
}

const FacebookUserProfiles& FriendsModel::invitableFriends() const { return _facebook.invitableFriends(); }

// Tells whether an empty list may still fill. Without a kind it is about all that can be shown, so
// requests count as well. Once a list has something in it, a reading under way no longer matters:
// with one game friend present, the last line is false even while Facebook is read.
bool FriendsModel::isReading(std::optional<RequestKind> kind) const {
    if (!_facebook.friendsPermissionGranted()) {
        return _facebook.isUpdating(); // it may tell that he has given it
    }
    if (kind == RequestKind::INVITATION) {
        return invitableFriends().empty() && _facebook.isReadingInvitableFriends();
    }
    if (!kind && requests().empty() && (_backend.isRegistering() || _facebook.isReadingAppRequests())) {
        return true;
    }
    return _gameFriends.empty() && (_facebook.isReadingFriends() || _backend.isRegistering() || _isReadingBackend);
}

FacebookUserProfilePtr FriendsModel::getFriend(const std::string& uid) const {
    const auto found = _people.find(uid);
    return found == _people.end() ? nullptr : found->second;
}

const FacebookUserProfiles& FriendsModel::getLevelFriends(const LevelId& level) const {
    // The result is a reference, so the empty list has to outlive the call.
    static const FacebookUserProfiles NOBODY;
    const auto found = _levelFriends.find(&level);
    return found == _levelFriends.end() ? NOBODY : found->second;
}

FacebookUserProfiles FriendsModel::getFriendsForRequest(const RequestType& type) const {
    FacebookUserProfiles friends;
    const auto add = [&](const FacebookUserProfilePtr& profile) {
        // Invitations choose from those who can be invited, other kinds from the game friends, and
        // both leave out people to whom this type can't be sent now.
        if (_requests.canSendRequest(profile->userId, type)) {
            friends.push_back(profile);
        }
    };
    if (type.kind == RequestKind::INVITATION) {
        std::ranges::for_each(invitableFriends(), add);
    } else {
        std::ranges::for_each(_gameFriends, add, &GameFriend::profile);
    }
    return friends;
}

std::vector<FriendRequest> FriendsModel::requests() const {
    std::vector<FriendRequest> requests;
    for (const ReceivedRequest& request : _requests.receivedRequests()) {
        // A request from a sender without a known profile is left out here. It appears when
        // updatePeople() finds him.
        if (const auto sender = getFriend(request.uid)) {
            requests.push_back({sender, request});
        }
    }
    return requests;
}

bool FriendsModel::canAnswerRequests() const {
    // Each request is tested by itself, so a single one that can be accepted is enough.
    return std::ranges::any_of(
        requests(), [this](const FriendRequest& each) { return _requests.canAcceptRequests({each.request}); });
}

void FriendsModel::setBackendFriends(std::vector<FriendVO> friends) {
    // Kept even if the profiles aren't there yet: updateGameFriends() runs again when they come.
    _backendFriends = std::move(friends);
    updateGameFriends();
}

void FriendsModel::facebook_permissionChangedHandler() {
    if (!_facebook.friendsPermissionGranted()) {
        // Only known permissions prove that there was no access to friends. If they merely
        // couldn't be read, the flag stays as it was. It is remembered for the case that the
        // permission comes while the backend isn't ready: backend_readyHandler() then asks.
        _backendKnowsNobody = _backendKnowsNobody || _facebook.permissionsKnown();
        return;
    }
    // This handler also runs after a renewed login, and lists that are whole needn't be read
    // again.
    if (!_facebook.friendsReady()) {
        _facebook.getFriends();
    }
    if (!_facebook.invitableFriendsReady()) {
        _facebook.getInvitableFriends();
    }
    if (_backend.ready()) {
        readBackendFriends();
    }
}

void FriendsModel::backend_readyHandler() {
    if (_backendKnowsNobody && _facebook.friendsPermissionGranted()) {
        readBackendFriends();
    }
}

void FriendsModel::readBackendFriends() {
    // Cleared before the question, so that a backend that becomes ready again doesn't repeat it. A
    // failure sets it once more.
    _backendKnowsNobody = false;
    _isReadingBackend = true;
    _backend.friends.invalidateFriends()->triggerOnComplete<&FriendsModel::friends_receivedHandler>(this);
}

void FriendsModel::facebook_friendsChangedHandler() {
    // The map comes first, because the game friends are looked up in it.
    updatePeople();
    updateGameFriends();
}

void FriendsModel::facebook_invitableFriendsChangedHandler() {
    updatePeople();
    invitableFriendsChangedDelegate.call();
}

void FriendsModel::friends_receivedHandler(const InvalidateFriendsBackendAction& action) {
    _isReadingBackend = false;
    if (action.success()) {
        setBackendFriends(action.friends());
    } else {
        _backendKnowsNobody = true; // until the next try
    }
}

void FriendsModel::updateGameFriends() {
    std::vector<GameFriend> friends;
    // While the list is still growing, or after a logout, there are no game friends. They come all
    // together when it is whole.
    if (_facebook.friendsReady()) {
        for (const auto& [uid, maxLevel] : _backendFriends) {
            if (const auto profile = getFriend(uid)) {
                friends.push_back({profile, LevelId::getLevelIdByLevelGlobalIndex(maxLevel)});
            }
        }
    }
    // Nobody before and nobody now, so the listeners needn't hear of each page that arrives.
    if (friends.empty() && _gameFriends.empty()) {
        return;
    }
    // Compares ids and their order, not levels. If a friend moves from level 5 to 6, only
    // levelFriendsChangedDelegate is called. A friend who is added or removed calls both. It must
    // be worked out before the old list is replaced.
    const bool changed = !std::ranges::equal(
        friends, _gameFriends, {}, [](const GameFriend& each) { return each.profile->userId; },
        [](const GameFriend& each) { return each.profile->userId; });
    _gameFriends = std::move(friends);
    _levelFriends.clear();
    for (const auto& [profile, maxLevel] : _gameFriends) {
        // A friend whose level isn't found stays a game friend, but stands at no level.
        if (maxLevel) {
            _levelFriends[maxLevel].push_back(profile);
        }
    }
    levelFriendsChangedDelegate.call();
    if (changed) {
        gameFriendsChangedDelegate.call();
    }
}

void FriendsModel::updatePeople() {
    _people.clear();
    for (const auto* profiles : {&_facebook.friends(), &_facebook.invitableFriends()}) {
        for (const FacebookUserProfilePtr& profile : *profiles) {
            // The first entry for an id stays, so for someone in both lists the profile from the
            // playing friends is used.
            _people.try_emplace(profile->userId, profile);
        }
    }
    // Requests are shown only with a known sender, so a change of people can change them too.
    requestsChangedDelegate.call();
}
