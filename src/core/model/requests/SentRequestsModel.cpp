/*
 * Keeps a book, by account and request type, of which friends have got something and until when
 * they rest, and brings it together with the database and the server. Stored rows flow into the
 * same map that add() fills after a dialog. Memory has to change first, since store() and
 * tellServer() take their values from it. The server's answer to update() can lengthen a rest but
 * not shorten it, and it brings the counts of those who accepted. Questions about friends are
 * answered for the account connected at that moment.
 */
#include "model/requests/SentRequestsModel.h"

#include "model/facebook/FacebookModel.h"
#include "service/backend/BackendService.h"
#include "service/db/DBService.h"

#include <algorithm>
#include <limits>

namespace {

// 18 hours in milliseconds. It is also the longest rest that a stored row can still claim when it
// is read.
constexpr double REST = 18 * 3600 * 1000.0;

} // namespace

SentRequestsModel::SentRequestsModel(DBService& db, FacebookModel& facebook, BackendService& backend)
    : _db(db), _facebook(facebook), _backend(backend) {
    db.callWhenReady<&SentRequestsModel::db_readyHandler>(this);
}

// A friend without an entry is free, and a rest is over in the very millisecond of expiresAt.
bool SentRequestsModel::isResting(const std::string& uid, const RequestType& type) const {
    const SentRequests& sent = sentByPlayer(type);
    const auto request = sent.find(uid);
    return request != sent.end() && request->second.expiresAt > Clock::time();
}

// Help stays help when the friend could be asked again.
std::vector<std::string> SentRequestsModel::friendsWhoAccepted(const RequestType& type) const {
    std::vector<std::string> friends;
    for (const auto& [uid, request] : sentByPlayer(type)) {
        if (request.acceptedCount > 0) {
            friends.push_back(uid);
        }
    }
    return friends;
}

void SentRequestsModel::add(const std::string& fromUid, const RequestType& type,
    const std::vector<std::string>& chosenUids, const std::vector<SentFacebookAppRequestVO>& reached) {
    const Key key{fromUid, type};
    SentRequests& sent = _sent[key];
    for (const std::string& uid : chosenUids) {
        sent[uid].expiresAt = Clock::time() + REST;
    }
    if (type.kind != RequestKind::INVITATION) {
        for (const SentFacebookAppRequestVO& request : reached) {
            // This also clears the mark of an earlier request to the same friend, so that the
            // server hears of the new one. Invitations skip it and aren't queued by this call.
            sent[request.uid].isTold = false;
        }
    }
    store(key, chosenUids);
    tellServer();
    changedDelegate.call();
}

void SentRequestsModel::update() {
    tellServer();
    if (_backend.ready()) {
        // The account is noted when the question goes out. If another one is connected when the
        // answer comes, the records still go to the one that was asked for.
        _backend.requests.getSentRequests()->triggerOnComplete(
            lifetime(), [this, from = playerId()](
                            const SentRequestsBackendAction& action) { requests_receivedHandler(from, action); });
    }
}

void SentRequestsModel::db_readyHandler() {
    _db.sentRequests.getSentRequests()->triggerOnComplete<&SentRequestsModel::requests_readHandler>(this);
}

void SentRequestsModel::requests_readHandler(const ReadDBAction<SentRequestDBVO>& action) {
    for (const SentRequestDBVO& stored : action.records()) {
        if (const auto type = RequestType::find(stored.type, stored.key)) {
            const Key key{stored.fromUid, *type};
            SentRequest& request = _sent[key][stored.uid];
            const double latestEnd = Clock::time() + REST;
            // The larger value wins, as add() or the server may have set a rest before the read
            // ended. The cap works like this: with 118 h stored and a clock now at 50 h, the rest
            // ends at 68 h. That is written back, so a start at 60 h finds 68 h and not 78 h.
            request.expiresAt = std::max(request.expiresAt, std::min(stored.expiresAt, latestEnd));
            request.isTold = stored.isTold;
            // A longer rest was written while the clock was wrong. It must not begin anew with every start.
            if (stored.expiresAt > latestEnd) {
                store(key, {stored.uid});
            }
        }
    }
    tellServer();
    changedDelegate.call();
}

// Writes the present state of these friends in one go, so callers change the entries before they
// call it.
void SentRequestsModel::store(const Key& key, const std::vector<std::string>& uids) {
    const auto& [fromUid, type] = key;
    std::vector<SqlStatement> rows;
    for (const std::string& uid : uids) {
        const SentRequest& request = _sent[key][uid];
        rows.push_back(_db.sentRequests.updateSentRequest(
            {fromUid, std::string(toString(type.kind)), type.key, uid, request.expiresAt, request.isTold}));
    }
    _db.keep(std::move(rows));
}

// One kind after the other, until one fails: all other news wait for each that a silent server gets.
void SentRequestsModel::tellServer() {
    if (_isTelling || !_backend.ready()) {
        return;
    }
    // The untold friends are grouped by type, and only for the connected account; those of other
    // accounts wait until it is their turn to play. With three groups and the first refused,
    // _tellings moves from 0 to 1 and the next call tries the second.
    std::map<Key, std::vector<std::string>> untold;
    for (const auto& [key, sent] : _sent) {
        for (const auto& [uid, request] : sent) {
            if (key.first == playerId() && !request.isTold) {
                untold[key].push_back(uid);
            }
        }
    }
    if (untold.empty()) {
        return;
    }
    // In turn, since the server may refuse one for ever.
    const auto [key, uids] = *std::next(untold.begin(), _tellings++ % std::ssize(untold));
    _isTelling = true;
    const auto& [fromUid, type] = key;
    // The key and the friends are captured as copies, because the map they come from is gone when
    // the answer arrives.
    _backend.requests.createRequest(std::string(toString(type.kind)), type.key, fromUid, uids)
        ->triggerOnComplete(lifetime(), [this, key, uids](const AbstractAction& action) {
            _isTelling = false;
            if (!action.success()) {
                return; // the next update goes on
            }
            for (const std::string& uid : uids) {
                _sent[key][uid].isTold = true;
            }
            store(key, uids);
            // The flag is down and these friends are told, so this call takes another group, or
            // ends when none is left.
            tellServer();
        });
}

// The answer adds and changes. Whom it doesn't name rests as before.
void SentRequestsModel::requests_receivedHandler(
    const std::string& fromUid, const SentRequestsBackendAction& action) {
    for (const SentRequestVO& told : action.requests()) {
        if (const auto type = RequestType::find(told.qmRequestType, told.qmRequestKey)) {
            // A sendAgainAt of 0 gives a rest without end; other values are seconds and become
            // milliseconds.
            constexpr double NEVER = std::numeric_limits<double>::infinity();
            SentRequest& request = _sent[{fromUid, *type}][told.friendId];
            request.expiresAt =
                std::max(request.expiresAt, told.sendAgainAt == 0 ? NEVER : told.sendAgainAt * 1000.0);
            // The count isn't part of the stored row, so after a start it is 0 until the server
            // has answered.
            request.acceptedCount = told.acceptedCount;
        }
    }
    changedDelegate.call();
}

std::string SentRequestsModel::playerId() const {
    return _facebook.playerProfile() ? _facebook.playerProfile()->userId : std::string();
}

// Looks up without inserting, and an unknown type gives a shared empty map, so the reference stays
// valid either way.
const SentRequestsModel::SentRequests& SentRequestsModel::sentByPlayer(const RequestType& type) const {
    static const SentRequests NONE;
    const auto sent = _sent.find({playerId(), type});
    return sent == _sent.end() ? NONE : sent->second;
}
