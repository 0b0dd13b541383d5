/*
 * Follows the login state and the network, and keeps the player's profile, permissions, friends
 * and requests. A login is read in two steps, profile then permissions, which share one slot for
 * the reading under way. Each reading's handler first compares the action with its slot, so an
 * answer that was cancelled or replaced changes nothing. Failures of the login or of a friends
 * list start one common timer, and a network that comes back repeats them at once.
 */
#include "model/facebook/FacebookModel.h"

#include "model/facebook/DeleteRequestsFacebookAction.h"
#include "runtime/EventLoop.h"
#include "runtime/Numbers.h"
#include "service/fb/actions/AppInviteFacebookServiceAction.h"
#include "service/fb/actions/ConnectFacebookServiceAction.h"
#include "service/fb/actions/GetAppRequestsFacebookServiceAction.h"
#include "service/fb/actions/GetPermissionsFacebookServiceAction.h"
#include "service/fb/actions/GetUserProfileFacebookServiceAction.h"
#include "service/fb/actions/GetUsersProfilesFacebookServiceAction.h"
#include "service/fb/actions/RequestPermissionFacebookServiceAction.h"
#include "service/fb/actions/SendRequestFacebookServiceAction.h"
#include "service/network/NetworkState.h"
#include "tracking/ActionsTracker.h"
#include "util/ErrorFactory.h"
#include "util/StageHelper.h"

namespace {

constexpr auto LONGEST_START = 1s;

// At a scale factor of 1.5 this asks for pictures of 600 pixels.
int pictureSize() { return toInt32(400 * StageHelper::scaleFactor()); }

template <class Action>
void cancel(std::shared_ptr<Action>& reading) {
    // The slot is emptied before the cancelling, so a handler that runs because of it finds
    // another pointer there and returns.
    if (const auto action = std::exchange(reading, nullptr)) {
        action->cancel();
    }
}

} // namespace

FacebookModel::FacebookModel(FacebookService& service, NetworkState& network) : _service(service), _network(network) {
    network.changedDelegate.addFunction<&FacebookModel::network_changedHandler>(this);
    service.connectedStateChangedDelegate.addFunction<&FacebookModel::service_connectedStateChangedHandler>(this);
    // Without a login or a network there is nothing to wait for. The two handlers above start the
    // reading when either comes.
    if (!connected() || !network.isNetworkReachable()) {
        setReady();
        return;
    }
    readPlayer();
    single<EventLoop>().timers().once(LONGEST_START, lifetime(), [this] {
        if (!ready()) {
            setReady();
            // The reading goes on after the model is ready, and whoever asks must still see that
            // an answer may come.
            _isUpdating = _playerReading != nullptr;
        }
    });
}

std::shared_ptr<RequestPermissionFacebookServiceAction> FacebookModel::requestFriendsPermission() {
    if (!connected() || friendsPermissionGranted()) {
        return nullptr;
    }
    const auto action = create<RequestPermissionFacebookServiceAction>(FacebookPermission::USER_FRIENDS);
    // The handler is attached before the action is performed, so that it can't miss an early
    // answer.
    action->triggerOnComplete<&FacebookModel::permission_answeredHandler>(this);
    action->perform();
    return action;
}

std::shared_ptr<GetAppRequestsFacebookServiceAction> FacebookModel::getAppRequests() {
    if (!connected()) {
        ErrorFactory::reportError(this, "Cant get app requests! The player isn't connected!");
        return nullptr;
    }
    if (!_appRequestsReading) {
        _appRequestsReading = performAction<GetAppRequestsFacebookServiceAction>(accessToken());
        _appRequestsReading->triggerOnComplete<&FacebookModel::appRequests_readHandler>(this);
    }
    return _appRequestsReading;
}

// The stored list isn't touched: appRequests() still holds the deleted ones until it is read
// again.
std::shared_ptr<DeleteRequestsFacebookAction> FacebookModel::deleteAppRequests(
    const std::vector<std::string>& ids) const {
    return performAction<DeleteRequestsFacebookAction>(accessToken(), ids);
}

std::shared_ptr<SendRequestFacebookServiceAction> FacebookModel::sendAppRequest(
    const FacebookAppRequestData& data, const std::vector<std::string>& recipients) const {
    return performAction<SendRequestFacebookServiceAction>(data, recipients);
}

void FacebookModel::service_connectedStateChangedHandler() {
    if (connected()) {
        // If the login before was read to its end, its data stays for now: it may be the same
        // player with a renewed login. profile_readHandler compares the ids and forgets the old
        // player if it is another.
        if (!std::exchange(_isLoginRead, false)) {
            forgetPlayer(); // what has come since the login before may be anybody's
        }
        _readAgainTimer.reset();
        readPlayer();
        return;
    }
    // Everything is forgotten before the listeners are told, so that they find no data of the
    // player who has left.
    forgetPlayer();
    connectedStateChangedDelegate.call();
    ActionsTracker::trackAction(ConnectionFacebookTrackingAction(false));
    if (!ready()) {
        setReady();
    }
}

void FacebookModel::network_changedHandler() {
    if (_network.isNetworkReachable()) {
        // The new try starts now instead of when the timer ends.
        _readAgainTimer.reset();
        readWhatFailed();
    }
}

// Nothing of one account may reach the next. Those who wait for a reading hear of its end when all is forgotten.
void FacebookModel::forgetPlayer() {
    _readAgainTimer.reset();
    _isUpdating = false;
    _playerProfile.reset();
    _isLoginRead = false;
    _permissionsKnown = false;
    _granted.clear();
    _appRequests.clear();
    for (People* people : {&_friends, &_invitableFriends}) {
        people->profiles.clear();
        people->ready = people->failed = false;
    }
    cancel(_playerReading);
    cancel(_appRequestsReading);
    cancel(_friends.reading);
    cancel(_invitableFriends.reading);
    friendsChangedDelegate.call();
    invitableFriendsChangedDelegate.call();
    appRequestsChangedDelegate.call();
}

// First who he is, then what he allows.
void FacebookModel::readPlayer() {
    if (_playerReading) {
        return;
    }
    // A renewed login with known permissions is checked quietly, and doesn't count as updating.
    _isUpdating = !permissionsKnown();
    _playerReading = performAction<GetUserProfileFacebookServiceAction>(accessToken(), pictureSize());
    _playerReading->triggerOnComplete(Callback<Sender>::to<&FacebookModel::profile_readHandler>(this));
}

void FacebookModel::profile_readHandler(const GetUserProfileFacebookServiceAction& action) {
    if (&action != _playerReading.get()) {
        return; // it was cancelled
    }
    // The slot must be free before the failure handler runs, as a new try does nothing while it is
    // taken.
    _playerReading.reset();
    if (!action.success()) {
        playerReading_failedHandler();
        return;
    }
    // Another account has logged in without a logout between. This must come before the new
    // profile is stored, because forgetting would erase it.
    if (_playerProfile && _playerProfile->userId != action.userProfile()->userId) {
        forgetPlayer();
    }
    _playerProfile = action.userProfile();
    // Worked out again, since forgetting the player clears both the flag and the known
    // permissions.
    _isUpdating = !permissionsKnown();
    // The permissions take over the slot of the profile, so readPlayer() starts nothing between
    // the two steps.
    _playerReading = performAction<GetPermissionsFacebookServiceAction>(accessToken());
    _playerReading->triggerOnComplete(Callback<Sender>::to<&FacebookModel::permissions_readHandler>(this));
}

// The order counts: whoever hears that the player is connected still sees the permissions from before, and at a start
// a model that isn't ready.
void FacebookModel::permissions_readHandler(const GetPermissionsFacebookServiceAction& action) {
    if (&action != _playerReading.get()) {
        return;
    }
    if (!action.success()) {
        ErrorFactory::reportError(this, "Can't get facebook permissions!", action.errorMessage());
        _playerReading.reset();
        playerReading_failedHandler();
        return;
    }
    if (!permissionsKnown()) { // else the network has only renewed his login
        // At a start that is still waiting for the model, an existing login isn't tracked as a new
        // connection.
        if (ready()) {
            ActionsTracker::trackAction(ConnectionFacebookTrackingAction(true));
        }
        connectedStateChangedDelegate.call();
        // The slot has been kept until here for this check: a logout calls forgetPlayer(), which
        // empties it. Going on would give the permissions to nobody, or to the next player.
        if (&action != _playerReading.get()) {
            return; // a listener has logged him out
        }
    }
    _playerReading.reset();
    _isLoginRead = true;
    // Replaces the whole set, so a permission that has been withdrawn is gone too.
    _granted = action.grantedPermissions();
    _readAgainTimer.reset();
    _isUpdating = false;
    if (!ready()) {
        setReady();
    }
    _permissionsKnown = true;
    friendsPermissionChangedDelegate.call();
}

// The login stays unread, so the timer begins again with the profile. Permissions from before a
// renewed login are kept. The delegate is called although nothing was learnt, so that listeners
// can see that the updating has ended.
void FacebookModel::playerReading_failedHandler() {
    _isUpdating = false;
    _readAgainTimer.start();
    if (!ready()) {
        setReady();
    }
    friendsPermissionChangedDelegate.call();
}

void FacebookModel::permission_answeredHandler(const RequestPermissionFacebookServiceAction& action) {
    // The player may have logged out while the dialog was open, and then the answer must not be
    // kept.
    if (action.approved() && connected()) {
        _granted.insert(action.permission());
        friendsPermissionChangedDelegate.call();
    }
}

// Reads one of the two lists, both of which go through the same code. The references to it that
// the callbacks hold point to members of this model, and the callbacks are bound to its lifetime.
std::shared_ptr<GetUsersProfilesFacebookServiceAction> FacebookModel::read(People& people) {
    if (!friendsPermissionGranted()) {
        ErrorFactory::reportError(this, "Cant get friends! Permission not granted!");
        return nullptr;
    }
    if (people.reading) {
        return people.reading;
    }
    const auto action =
        performAction<GetUsersProfilesFacebookServiceAction>(accessToken(), people.invitable, pictureSize());
    people.reading = action;
    // The first time, what there is shows before all has come.
    const auto showSome = [&people] {
        // A list that was whole before stays as it is until the new one is whole, so it doesn't
        // shrink to its first page during a repeated reading.
        if (people.reading && !people.ready) {
            people.profiles = people.reading->profiles();
            people.changedDelegate.call();
        }
    };
    action->progressDelegate.addFunction({lifetime(), showSome});
    action->triggerOnComplete(lifetime(), [this, &people](const GetUsersProfilesFacebookServiceAction& reading) {
        people_readHandler(people, reading);
    });
    return action;
}

void FacebookModel::people_readHandler(People& people, const GetUsersProfilesFacebookServiceAction& action) {
    if (&action != people.reading.get()) {
        return;
    }
    // Emptied before the listeners are called, so that they no longer see the list as being read.
    people.reading.reset();
    // readWhatFailed() goes by this flag. After a failure the profiles stay as they are, including
    // pages that have already been shown.
    people.failed = !action.success();
    if (people.failed) {
        ErrorFactory::reportError(this,
            people.invitable ? "Can't receive player invitable friends!" : "Can't receive player friends!",
            action.errorMessage());
        _readAgainTimer.start();
        return;
    }
    people.profiles = action.profiles();
    people.ready = true;
    people.changedDelegate.call();
}

void FacebookModel::appRequests_readHandler(const GetAppRequestsFacebookServiceAction& action) {
    if (&action != _appRequestsReading.get()) {
        return;
    }
    _appRequestsReading.reset();
    // After a failure the requests that were read last stay, and the listeners hear nothing.
    if (action.success()) {
        _appRequests = action.requests();
        appRequestsChangedDelegate.call();
    }
}

void FacebookModel::readWhatFailed() {
    if (!connected()) {
        return;
    }
    // The friends lists need the permissions, so an unread login goes first, and they aren't
    // repeated in this round.
    if (!_isLoginRead) {
        readPlayer();
        return;
    }
    for (People* people : {&_friends, &_invitableFriends}) {
        if (people->failed) {
            read(*people);
        }
    }
}
