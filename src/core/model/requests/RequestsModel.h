#pragma once

#include "model/AbstractDelayedModel.h"
#include "model/requests/SentRequestsModel.h"
#include "runtime/RepeatingTimer.h"

#include <map>
#include <memory>
#include <set>
#include <vector>

class AbstractAction;
class BackendService;
class DBService;
class FacebookModel;
class InventoryModel;
template <class Record>
class ReadDBAction;

struct ReceivedRequest {
    std::string id; // on the social network
    std::string uid; // who has sent it
    RequestType type;
};

// What the player and his friends send each other.
//
// A gift comes one way: one transaction puts the request on record and gives what it holds. Then the server hears of
// it, and when it has answered, the request is deleted on the social network. Whatever fails or ends in between: a
// request on record gives nothing again, and when it still arrives, it is told and deleted once more. The model is
// ready when the record is known.
class RequestsModel : public AbstractDelayedModel {
public:
    RequestsModel(DBService& db, InventoryModel& inventory, FacebookModel& facebook, BackendService& backend);

    Delegate<> receivedRequestsChangedDelegate;
    Delegate<> sentRequestsChangedDelegate;

    // What waits for the player's answer. Invitations don't: they are accepted unseen.
    const std::vector<ReceivedRequest>& receivedRequests() const { return _received; }

    // Requests of one type. Gifts are the player's at once, but he takes no more lives than he misses; an ask ends when
    // the friend has got what he wants. Life is sent back for life.
    // Gives the action that stores it, or sends what was asked for. None when there is nothing to do.
    std::shared_ptr<AbstractAction> acceptRequests(std::vector<ReceivedRequest> requests);
    // Whether that would do anything now.
    bool canAcceptRequests(const std::vector<ReceivedRequest>& requests) const;

    // A friend who has got something rests before he can get the same again.
    bool canSendRequest(const std::string& uid, const RequestType& type) const;
    // Opens the social network's dialog. It fails when nobody is left to send to.
    std::shared_ptr<AbstractAction> sendRequest(const RequestType& type, std::vector<std::string> uids);

    // Who has done what the player has asked for.
    std::vector<std::string> friendsWhoAccepted(const RequestType& type) const {
        return _sent.friendsWhoAccepted(type);
    }

    // Both happen every minute, too.
    void updateReceivedRequests();
    void updateSentRequests() { _sent.update(); }

    // What the items are called on the social network, by their type ids.
    void setFacebookObjectsIds(std::map<std::string, std::string> ids) { _facebookObjectsIds = std::move(ids); }

private:
    void db_readyHandler();
    void acceptedRequests_readHandler(const ReadDBAction<std::string>& action);
    void update();

    void facebook_appRequestsChangedHandler();
    void showReceivedRequests();
    std::shared_ptr<AbstractAction> answerAsks(const std::vector<ReceivedRequest>& requests);
    std::shared_ptr<AbstractAction> store(const std::vector<ReceivedRequest>& requests);
    void tellAcceptedRequests(std::vector<ReceivedRequest> requests);

    bool isAccepted(const ReceivedRequest& request) const; // from the player's tap on
    std::uint32_t missingLives() const;

    DBService& _db;
    InventoryModel& _inventory;
    FacebookModel& _facebook;
    BackendService& _backend;
    SentRequestsModel _sent;
    RepeatingTimer _updateTimer;
    std::map<std::string, std::string> _facebookObjectsIds;

    std::vector<ReceivedRequest> _arrived; // all that the social network still has
    std::vector<ReceivedRequest> _received;
    std::set<std::string> _accepted; // the ids of those on record
    std::set<std::string> _beingStored; // they are out of sight, but the network has to keep them until then
    std::set<std::string> _beingAnswered; // asks whose dialog is open
    std::uint32_t _livesBeingStored = 0;
};
