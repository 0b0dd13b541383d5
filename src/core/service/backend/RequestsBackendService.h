#pragma once

#include "service/backend/BackendCalls.h"

// What the player has sent to a friend. Times are in seconds.
struct SentRequestVO {
    std::string qmRequestType;
    std::string qmRequestKey;
    std::string friendId;
    std::uint32_t sendAgainAt; // from then on the friend may get the same again
    std::uint32_t sentCount;
    std::uint32_t acceptedCount;
    std::uint32_t lastAcceptedAt; // 0 for never
};

// What the player has got from a friend.
struct RequestToAcceptVO {
    std::string requestId; // on the social network
    std::string requestType;
    std::string requestKey;
    std::string fromUid;
};

// Asks for the sent requests, or changes them and hears how they are now.
class SentRequestsBackendAction : public BackendAction {
public:
    SentRequestsBackendAction(const BackendSettings& backend, FormFields fields, Kind kind = Kind::READ)
        : BackendAction(backend, "requests.json", std::move(fields), kind), _justSent(kind == Kind::WRITE) {}

    const std::vector<SentRequestVO>& requests() const { return _requests; }

protected:
    void readReply(JsonView reply) override;

private:
    bool _justSent;
    std::vector<SentRequestVO> _requests;
};

class AcceptRequestBackendAction : public BackendAction {
public:
    AcceptRequestBackendAction(const BackendSettings& backend, const std::string& request)
        : BackendAction(backend, "requests.json", {{"a", "acceptWithoutGrant"}, {"data", request}}, Kind::WRITE) {}

    bool granted() const { return _granted; }

protected:
    void readReply(JsonView reply) override;

private:
    bool _granted = false;
};

// Succeeds also when the server refuses some of the requests, or all.
class AcceptRequestsBackendAction : public BackendAction {
public:
    AcceptRequestsBackendAction(const BackendSettings& backend, const std::vector<RequestToAcceptVO>& requests);

    // The ids of those that the server has accepted, in the order given.
    const std::vector<std::string>& acceptedRequests() const { return _requests; }
    const std::string& refusals() const { return _refusals; } // a line for each

protected:
    void readReply(JsonView reply) override;

private:
    std::vector<std::string> _requests;
    std::string _refusals;
};

// The server's book of the requests between friends. Type and key name a kind of request.
class RequestsBackendService : public BackendCalls {
public:
    using BackendCalls::BackendCalls;

    std::shared_ptr<SentRequestsBackendAction> getSentRequests() const;

    // The player has sent it to these friends.
    std::shared_ptr<SentRequestsBackendAction> createRequest(const std::string& type, const std::string& key,
        const std::string& fromUid, const std::vector<std::string>& uids) const;
    std::shared_ptr<SentRequestsBackendAction> cancelRequest(const std::string& type, const std::string& key,
        const std::string& fromUid, const std::vector<std::string>& uids) const;

    std::shared_ptr<AcceptRequestBackendAction> acceptRequest(
        const std::string& type, const std::string& key, const std::string& fromUid) const;
    std::shared_ptr<AcceptRequestsBackendAction> acceptRequests(const std::vector<RequestToAcceptVO>& requests) const;
};
