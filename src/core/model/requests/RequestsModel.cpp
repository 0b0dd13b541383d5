/*
 * Handles requests from friends from their arrival to their removal from the network. The
 * network's list is sorted into _arrived, and showReceivedRequests derives the visible list from
 * it by leaving out what is accepted or being stored. Accepting writes the request's id together
 * with its gift; only then is the server told, and only after the server has agreed is the request
 * deleted from the network. If a later step fails, the request stays in the network's list and the
 * accepted id keeps it from being paid again.
 */
#include "model/requests/RequestsModel.h"

#include "actions/InstantAction.h"
#include "model/facebook/DeleteRequestsFacebookAction.h"
#include "model/facebook/FacebookModel.h"
#include "model/inventory/InventoryModel.h"
#include "runtime/EventLoop.h"
#include "runtime/Single.h"
#include "service/backend/BackendService.h"
#include "service/fb/actions/GetAppRequestsFacebookServiceAction.h"
#include "service/fb/actions/SendRequestFacebookServiceAction.h"
#include "util/ErrorFactory.h"
#include "util/log/Log.h"

#include <algorithm>

RequestsModel::RequestsModel(
    DBService& db, InventoryModel& inventory, FacebookModel& facebook, BackendService& backend)
    : _db(db), _inventory(inventory), _facebook(facebook), _backend(backend), _sent(db, facebook, backend),
      _updateTimer(single<EventLoop>().timers(), 60s, Callback<>::to<&RequestsModel::update>(this)) {
    db.callWhenReady<&RequestsModel::db_readyHandler>(this);
    facebook.appRequestsChangedDelegate.addFunction<&RequestsModel::facebook_appRequestsChangedHandler>(this);
    backend.becameReadyDelegate.addFunction<&RequestsModel::update>(this);
    _sent.changedDelegate.addFunction({lifetime(), [this] { sentRequestsChangedDelegate.call(); }});
    _updateTimer.start();
}

std::shared_ptr<AbstractAction> RequestsModel::acceptRequests(std::vector<ReceivedRequest> requests) {
    // The caller's list may be older than the state here, and a request that is already being
    // stored must not pay twice.
    std::erase_if(requests, [this](const ReceivedRequest& request) { return isAccepted(request); });
    _inventory.energy().regenerate(); // lives that came back while the machine slept leave less room
    if (!canAcceptRequests(requests)) {
        return nullptr;
    }
    // The first request speaks for all, so callers have to pass requests of one type.
    const RequestType type = requests.front().type;
    if (type.kind == RequestKind::ASK) {
        return answerAsks(requests);
    }
    // Taken before the list is cut, so that senders whose lives find no room are answered as well.
    // With 5 gifts and room for 2 lives, 2 are stored, 3 stay in the list, and up to 5 friends get
    // a life back.
    std::vector<std::string> senders;
    for (const ReceivedRequest& request : requests) {
        senders.push_back(request.uid);
    }
    if (type.item() == InventoryItemType::ENERGY) {
        requests.erase(
            requests.begin() + std::min<std::ptrdiff_t>(missingLives(), std::ssize(requests)), requests.end());
    }
    const auto storing = store(requests);
    if (const auto answer = type.answer()) { // who gets nothing after all may still get it
        // Asks have left above, so only gifts of energy have an answer here. With full lives
        // nothing is stored, and this sending is all that accepting does.
        sendRequest(*answer, senders)->triggerOnComplete<&RequestsModel::showReceivedRequests>(this);
    }
    return storing;
}

bool RequestsModel::canAcceptRequests(const std::vector<ReceivedRequest>& requests) const {
    if (requests.empty()) {
        return false;
    }
    const RequestType& type = requests.front().type;
    if (type == RequestType::gift(InventoryItemType::ENERGY)) {
        // Full lives don't forbid accepting as long as at least one sender can get a life in
        // return.
        return missingLives() > 0 || std::ranges::any_of(requests, [&](const ReceivedRequest& request) {
            return canSendRequest(request.uid, type);
        });
    }
    // Only asks are entered there, while their dialog is open. Gifts of other items pass.
    return std::ranges::none_of(
        requests, [this](const ReceivedRequest& request) { return _beingAnswered.contains(request.id); });
}

bool RequestsModel::canSendRequest(const std::string& uid, const RequestType& type) const {
    return _facebook.playerProfile() && !_sent.isResting(uid, type);
}

std::shared_ptr<AbstractAction> RequestsModel::sendRequest(const RequestType& type, std::vector<std::string> uids) {
    std::set<std::string> chosen;
    // Drops friends who are resting and repeated ids: a, b, a becomes a, b. The set is held by
    // reference so that the test remembers what it has let through.
    std::erase_if(
        uids, [&](const std::string& uid) { return !canSendRequest(uid, type) || !chosen.insert(uid).second; });
    if (uids.empty()) {
        return create<InstantAction>(false, "Can't send request to provided users!");
    }
    // There is a profile, because a friend is left in the list only if canSendRequest found one.
    const auto player = _facebook.playerProfile();
    FacebookAppRequestData data{
        .message = type.message(player->firstName), .type = std::string(toString(type.kind)), .key = type.key};
    // An invitation is for friends who don't have the app yet. For other kinds an action is added
    // only if the key has an object in the network; otherwise the request goes out with its text
    // alone.
    if (type.kind == RequestKind::INVITATION) {
        data.filters = {"app_non_users"};
    } else if (const auto object = _facebookObjectsIds.find(type.key); object != _facebookObjectsIds.end()) {
        data.action = {type.kind == RequestKind::GIFT ? FacebookAppRequestActionType::SEND
                                                      : FacebookAppRequestActionType::ASK_FOR,
            object->second};
    }
    const auto dialog = _facebook.sendAppRequest(data, uids);
    // The sender's id is noted now, since another player may be connected by the time the dialog
    // closes.
    dialog->triggerOnComplete(
        lifetime(), [this, type, uids, from = player->userId](const SendRequestFacebookServiceAction& action) {
            if (action.success()) {
                _sent.add(from, type, uids, action.sentRequests());
            }
        });
    return dialog;
}

void RequestsModel::updateReceivedRequests() {
    if (_backend.ready() && _facebook.connected()) {
        _facebook.getAppRequests();
    }
}

void RequestsModel::db_readyHandler() {
    _db.acceptedRequests.getAcceptedRequests()->triggerOnComplete<&RequestsModel::acceptedRequests_readHandler>(this);
}

void RequestsModel::acceptedRequests_readHandler(const ReadDBAction<std::string>& action) {
    if (!action.success()) {
        ErrorFactory::throwError(this, "Can't get accepted requests!", action.errorMessage());
    }
    _accepted.insert(action.records().begin(), action.records().end());
    setReady();
    // A list that came before the accepted ids were read was ignored, so it is sorted now. This
    // has to follow setReady, or it would be ignored again.
    facebook_appRequestsChangedHandler();
}

void RequestsModel::update() {
    updateSentRequests();
    updateReceivedRequests();
}

void RequestsModel::facebook_appRequestsChangedHandler() {
    if (!ready()) {
        return; // it comes back here when it is
    }
    // The list is built anew from what the network holds, so requests that are gone there
    // disappear here too.
    _arrived.clear();
    std::vector<std::string> unknown;
    std::vector<ReceivedRequest> accepted;
    std::vector<ReceivedRequest> invitations;
    for (const ReceivedFacebookAppRequest& request : _facebook.appRequests()) {
        const auto type = RequestType::find(request.requestData.type, request.requestData.key);
        // What can't be resolved or has no sender can't be shown, so it is deleted from the
        // network instead of coming back with the next list.
        if (!type || request.uid.empty() || request.name.empty()) {
            unknown.push_back(request.id);
            continue;
        }
        const ReceivedRequest arrived{request.id, request.uid, *type};
        // Accepted before but still listed: the server or the network has not been told with
        // success. Telling it again here is the retry.
        if (_accepted.contains(request.id)) {
            accepted.push_back(arrived);
        } else if (type->kind != RequestKind::INVITATION) {
            _arrived.push_back(arrived);
        } else if (!isAccepted(arrived)) {
            invitations.push_back(arrived);
        }
    }
    if (!unknown.empty()) {
        _facebook.deleteAppRequests(unknown);
    }
    tellAcceptedRequests(accepted);
    store(invitations);
    // Needed even though store shows the list itself, because it returns early when there are no
    // invitations.
    showReceivedRequests();
}

void RequestsModel::showReceivedRequests() {
    // The arrived list stays whole, so a request whose storing failed can reappear without asking
    // the network again.
    _received = _arrived;
    std::erase_if(_received, [this](const ReceivedRequest& request) { return isAccepted(request); });
    receivedRequestsChangedDelegate.call();
}

// Those friends who rest afterwards have got what they want, now or before. The others may still get it.
std::shared_ptr<AbstractAction> RequestsModel::answerAsks(const std::vector<ReceivedRequest>& requests) {
    const RequestType answer = *requests.front().type.answer();
    std::vector<std::string> senders;
    for (const ReceivedRequest& request : requests) {
        senders.push_back(request.uid);
        // Entered before the dialog opens, so that the same asks can't be answered a second time
        // meanwhile.
        _beingAnswered.insert(request.id);
    }
    const auto sending = sendRequest(answer, senders);
    // Needs the handler that sendRequest has attached to the same action to have run before,
    // because that one records what was sent, and isResting is asked about it here.
    sending->triggerOnComplete(lifetime(), [this, requests, answer] {
        std::vector<ReceivedRequest> answered;
        for (const ReceivedRequest& request : requests) {
            _beingAnswered.erase(request.id);
            if (_sent.isResting(request.uid, answer)) {
                answered.push_back(request);
            }
        }
        store(answered);
        showReceivedRequests();
    });
    return sending;
}

// When it can't be stored, the requests are back.
std::shared_ptr<AbstractAction> RequestsModel::store(const std::vector<ReceivedRequest>& requests) {
    if (requests.empty()) {
        return nullptr;
    }
    InventoryGrant gifts;
    std::vector<SqlStatement> rows;
    std::uint32_t lives = 0;
    for (const ReceivedRequest& request : requests) {
        // An id listed twice would otherwise give two rows and two gifts; now it gives one of
        // each. Marking it here is also what makes isAccepted true during the write.
        if (!_beingStored.insert(request.id).second) {
            continue; // the network has listed it twice
        }
        rows.push_back(_db.acceptedRequests.addAcceptedRequest(request.id));
        if (request.type.kind == RequestKind::GIFT) {
            gifts.items.emplace_back(*request.type.item(), 1);
            lives += request.type.item() == InventoryItemType::ENERGY ? 1 : 0;
        }
    }
    // These lives are promised but not yet in the inventory, so missingLives has to count them
    // until the grant ends, whichever way it ends.
    _livesBeingStored += lives;
    const auto storing = _inventory.grant(gifts, "friendGift", std::move(rows));
    storing->triggerOnComplete(lifetime(), [this, requests, lives](const AbstractAction& action) {
        _livesBeingStored -= lives;
        for (const ReceivedRequest& request : requests) {
            // On success the id moves to the accepted ones and stays hidden. On failure it is in
            // neither set, and the request shows again.
            _beingStored.erase(request.id);
            if (action.success()) {
                _accepted.insert(request.id);
            }
        }
        if (action.success()) {
            tellAcceptedRequests(requests);
        } else {
            Log::w(this, "Can't accept requests!", action.errorMessage());
            showReceivedRequests();
        }
    });
    // The list shrinks at once, without waiting for the database.
    showReceivedRequests();
    return storing;
}

// First the server: what it hasn't heard of must arrive again, as must gifts that the game will have forgotten.
void RequestsModel::tellAcceptedRequests(std::vector<ReceivedRequest> requests) {
    // With the database only in memory the accepted ids are lost at the end, so gifts are not
    // reported and stay with the network.
    if (_db.inMemory()) {
        std::erase_if(
            requests, [](const ReceivedRequest& request) { return request.type.kind == RequestKind::GIFT; });
    }
    // Nothing is queued while the server is away: the requests are still listed by the network,
    // and the next list leads back here.
    if (requests.empty() || !_backend.ready()) {
        return;
    }
    std::vector<RequestToAcceptVO> accepted;
    std::vector<std::string> ids;
    for (const auto& [id, uid, type] : requests) {
        accepted.push_back({id, std::string(toString(type.kind)), type.key, uid});
        ids.push_back(id);
    }
    _backend.requests.acceptRequests(accepted)->triggerOnComplete(
        lifetime(), [this, ids](const AbstractAction& action) {
            // The connection may have ended while the server was answering. Then the deletion
            // waits for a later list.
            if (action.success() && _facebook.connected()) {
                _facebook.deleteAppRequests(ids);
            }
        });
}

bool RequestsModel::isAccepted(const ReceivedRequest& request) const {
    return _accepted.contains(request.id) || _beingStored.contains(request.id);
}

std::uint32_t RequestsModel::missingLives() const {
    const std::uint32_t missing = _inventory.energy().missingAmount();
    // The subtraction is unsigned and must not go below 0: with 3 missing and 2 being stored there
    // is room for 1, with 1 missing and 2 being stored for none.
    return missing - std::min(missing, _livesBeingStored);
}
