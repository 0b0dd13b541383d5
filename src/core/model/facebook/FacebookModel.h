#pragma once

#include "model/AbstractDelayedModel.h"
#include "service/fb/FacebookService.h"
#include "service/fb/vo/FacebookAppRequestData.h"
#include "service/fb/vo/FacebookPermission.h"
#include "service/fb/vo/FacebookUserProfile.h"
#include "util/RetryTimer.h"

#include <set>

class AbstractFacebookServiceAction;
class DeleteRequestsFacebookAction;
class GetAppRequestsFacebookServiceAction;
class GetPermissionsFacebookServiceAction;
class GetUserProfileFacebookServiceAction;
class GetUsersProfilesFacebookServiceAction;
class NetworkState;
class RequestPermissionFacebookServiceAction;
class SendRequestFacebookServiceAction;

// What the social network knows of the player. It reads profile and permissions by itself, repeats what fails, and
// forgets everything when he logs out, or somebody else logs in. It is ready after a second at the latest, so that no
// start waits for a network; what comes later counts like a login during play.
class FacebookModel : public AbstractDelayedModel {
public:
    FacebookModel(FacebookService& service, NetworkState& network);

    // The player has logged out, or in: then his profile is known, and his permissions follow at once.
    Delegate<> connectedStateChangedDelegate;
    Delegate<> friendsPermissionChangedDelegate; // or may have, or can't be read now
    Delegate<> friendsChangedDelegate;
    Delegate<> invitableFriendsChangedDelegate;
    Delegate<> appRequestsChangedDelegate;

    bool available() const { return _service.available(); }
    bool connected() const { return _service.connected(); }
    auto connect() const { return _service.connect(); }
    auto disconnect() const { return _service.disconnect(); }

    const FacebookUserProfilePtr& playerProfile() const { return _playerProfile; } // none until it is read

    bool permissionsKnown() const { return _permissionsKnown; }
    bool friendsPermissionGranted() const { return _granted.contains(FacebookPermission::USER_FRIENDS); }
    // None when the player has already allowed it, or isn't connected.
    std::shared_ptr<RequestPermissionFacebookServiceAction> requestFriendsPermission();

    // Friends who play, and those who can be invited. A list grows page by page, and is ready when it is whole.
    const FacebookUserProfiles& friends() const { return _friends.profiles; }
    const FacebookUserProfiles& invitableFriends() const { return _invitableFriends.profiles; }
    bool friendsReady() const { return _friends.ready; }
    bool invitableFriendsReady() const { return _invitableFriends.ready; }
    bool isReadingFriends() const { return _friends.reading != nullptr; }
    bool isReadingInvitableFriends() const { return _invitableFriends.reading != nullptr; }
    bool isReadingAppRequests() const { return _appRequestsReading != nullptr; }
    // These read a list. Whoever asks meanwhile shares the reading. None without the friends permission.
    std::shared_ptr<GetUsersProfilesFacebookServiceAction> getFriends() { return read(_friends); }
    std::shared_ptr<GetUsersProfilesFacebookServiceAction> getInvitableFriends() { return read(_invitableFriends); }

    // What others have sent to the player, as it was read last.
    const std::vector<ReceivedFacebookAppRequest>& appRequests() const { return _appRequests; }
    // None while the player isn't connected.
    std::shared_ptr<GetAppRequestsFacebookServiceAction> getAppRequests();
    std::shared_ptr<DeleteRequestsFacebookAction> deleteAppRequests(const std::vector<std::string>& ids) const;

    // Both open a dialog. There may be none for invitations by a link.
    std::shared_ptr<SendRequestFacebookServiceAction> sendAppRequest(
        const FacebookAppRequestData& data, const std::vector<std::string>& recipients) const;
    auto showFacebookAppInviteDialog() const { return _service.showFacebookAppInviteDialog(); }

    auto showGraphDialog(
        const std::string& actionType, const std::string& objectType, const std::string& objectKey) const {
        return _service.showGraphDialog(actionType, objectType, objectKey);
    }

private:
    struct People {
        bool invitable;
        Delegate<>& changedDelegate;
        FacebookUserProfiles profiles = {};
        bool ready = false;
        bool failed = false; // and is to be read again
        std::shared_ptr<GetUsersProfilesFacebookServiceAction> reading = {};
    };

    void service_connectedStateChangedHandler();
    void network_changedHandler();
    void forgetPlayer();

    void readPlayer();
    void profile_readHandler(const GetUserProfileFacebookServiceAction& action);
    void permissions_readHandler(const GetPermissionsFacebookServiceAction& action);
    void playerReading_failedHandler();
    void permission_answeredHandler(const RequestPermissionFacebookServiceAction& action);

    std::shared_ptr<GetUsersProfilesFacebookServiceAction> read(People& people);
    void people_readHandler(People& people, const GetUsersProfilesFacebookServiceAction& action);
    void appRequests_readHandler(const GetAppRequestsFacebookServiceAction& action);

    void readWhatFailed();

    std::string accessToken() const { return _service.accessToken().value_or(""); }

    FacebookService& _service;
    NetworkState& _network;
    FacebookUserProfilePtr _playerProfile;
    bool _permissionsKnown = false; // with a renewed login those from before
    bool _isLoginRead = false; // whose it is, and what he allows
    std::set<FacebookPermission> _granted;
    People _friends{false, friendsChangedDelegate};
    People _invitableFriends{true, invitableFriendsChangedDelegate};
    std::vector<ReceivedFacebookAppRequest> _appRequests;

    // Under way, or none.
    std::shared_ptr<AbstractFacebookServiceAction> _playerReading;
    std::shared_ptr<GetAppRequestsFacebookServiceAction> _appRequestsReading;
    RetryTimer _readAgainTimer{Callback<>::to<&FacebookModel::readWhatFailed>(this)};
};
