#pragma once

#include "model/requests/RequestType.h"
#include "runtime/Disposable.h"
#include "util/delegate/Delegate.h"

#include <cstdint>
#include <map>
#include <vector>

class BackendService;
class DBService;
class FacebookModel;
class SentRequestsBackendAction;
struct SentFacebookAppRequestVO;
struct SentRequestDBVO;
template <class Record>
class ReadDBAction;

// To whom the player has sent what, in each of his accounts. Whoever has got something rests before he can get the same
// again. The server keeps a book of its own: it hears what it doesn't know yet, and tells who has accepted.
class SentRequestsModel : public Disposable {
public:
    SentRequestsModel(DBService& db, FacebookModel& facebook, BackendService& backend);

    Delegate<> changedDelegate;

    bool isResting(const std::string& uid, const RequestType& type) const;
    // Who has done what the player has asked for.
    std::vector<std::string> friendsWhoAccepted(const RequestType& type) const;

    // After a dialog. All chosen friends rest, also those whom it didn't reach. The server hears only of the others.
    void add(const std::string& fromUid, const RequestType& type, const std::vector<std::string>& chosenUids,
        const std::vector<SentFacebookAppRequestVO>& reached);

    // Brings this book and the server's together. Nothing happens without a server.
    void update();

private:
    struct SentRequest {
        double expiresAt = 0; // milliseconds
        bool isTold = true; // the server knows of it, or needn't
        std::uint32_t acceptedCount = 0;
    };
    using SentRequests = std::map<std::string, SentRequest>; // by the friends' ids
    using Key = std::pair<std::string, RequestType>; // who has sent it, and what

    void db_readyHandler();
    void requests_readHandler(const ReadDBAction<SentRequestDBVO>& action);
    void store(const Key& key, const std::vector<std::string>& uids);
    void tellServer();
    void requests_receivedHandler(const std::string& fromUid, const SentRequestsBackendAction& action);

    std::string playerId() const; // empty while he isn't connected
    const SentRequests& sentByPlayer(const RequestType& type) const;

    DBService& _db;
    FacebookModel& _facebook;
    BackendService& _backend;
    std::map<Key, SentRequests> _sent;
    bool _isTelling = false; // the server
    std::ptrdiff_t _tellings = 0;
};
