/*
 * Turns calls about requests between friends into form fields for requests.json and reads the
 * answers back into the actions. Create, cancel and the single accept send the same JSON text in
 * the data field, while the batch accept sends a list of its own. The lists and flags that callers
 * read from an action are filled by its readReply, so they mean something only once the answer is
 * in.
 */
#include "service/backend/RequestsBackendService.h"

#include "service/backend/BackendSettings.h"

#include <nlohmann/json.hpp>

namespace {

std::string requestText(const std::string& type, const std::string& key, const std::string& fromUid) {
    return writeJson({{"fromUid", fromUid}, {"type", type}, {"gameKey", BackendSettings::GAME_KEY}, {"key", key}});
}

// Each friend becomes a field of the same name, so FormFields has to keep several values under one
// name: two uids give a, data, uids[] and uids[].
FormFields requestFields(
    const std::string& action, const std::string& request, const std::vector<std::string>& uids) {
    FormFields fields = {{"a", action}, {"data", request}};
    for (const std::string& uid : uids) {
        fields.emplace("uids[]", uid);
    }
    return fields;
}

std::string batchText(const std::vector<RequestToAcceptVO>& requests) {
    // Made an array at the start, so that an empty batch is written as [] and not as null.
    Json list = Json::array();
    // The names bind by position, and all four are strings: another order of the fields in
    // RequestToAcceptVO would still compile, but would swap the values.
    for (const auto& [requestId, type, key, fromUid] : requests) {
        list.push_back({{"requestId", requestId}, {"type", type}, {"key", key}, {"fromUid", fromUid}});
    }
    return writeJson(list);
}

} // namespace

void SentRequestsBackendAction::readReply(JsonView reply) {
    for (const JsonView element : reply["requests"].elements()) {
        SentRequestVO request{element["type"].text(), element["key"].text(), element["toUid"].text(),
            element["sendAgainAt"].uint32(), 1, 0, 0};
        // True for each write, cancelling included. The entry then keeps the 1, 0 and 0 set above,
        // and the counts are read only from the answer to getSentRequests.
        if (!_justSent) {
            request.sentCount = element["sentCount"].uint32();
            request.acceptedCount = element["acceptedCount"].uint32();
            request.lastAcceptedAt = element["lastAcceptedAt"].uint32();
        }
        _requests.push_back(request);
    }
}

// A number 1 and the text "true" both count as granted. Other values, such as 2 or "false", do
// not.
void AcceptRequestBackendAction::readReply(JsonView reply) {
    _granted = reply["granted"].real() == 1 || reply["granted"].text() == "true";
}

AcceptRequestsBackendAction::AcceptRequestsBackendAction(
    const BackendSettings& backend, const std::vector<RequestToAcceptVO>& requests)
    : BackendAction(
          backend, "requests.json", {{"a", "acceptAllWithoutGrant"}, {"data", batchText(requests)}}, Kind::WRITE) {
    // Begins with all ids as if accepted; readReply takes out the refused ones. Until the answer
    // is read, the list therefore says nothing about acceptance.
    for (const RequestToAcceptVO& request : requests) {
        _requests.push_back(request.requestId);
    }
}

void AcceptRequestsBackendAction::readReply(JsonView reply) {
    // The members map a request's id to the reason for its refusal. With the ids a, b and c and
    // the errors {"b": "expired"}, a and c stay in their order, and the refusals are "expired" and
    // a line break.
    for (const auto& [requestId, reason] : reply["errors"].members()) {
        std::erase(_requests, requestId);
        _refusals += reason.text() + "\n";
    }
}

std::shared_ptr<SentRequestsBackendAction> RequestsBackendService::getSentRequests() const {
    return call<SentRequestsBackendAction>("getSentRequests", FormFields{{"a", "all"}});
}

std::shared_ptr<SentRequestsBackendAction> RequestsBackendService::createRequest(const std::string& type,
    const std::string& key, const std::string& fromUid, const std::vector<std::string>& uids) const {
    return call<SentRequestsBackendAction>(
        "createRequest", requestFields("create", requestText(type, key, fromUid), uids), BackendAction::Kind::WRITE);
}

std::shared_ptr<SentRequestsBackendAction> RequestsBackendService::cancelRequest(const std::string& type,
    const std::string& key, const std::string& fromUid, const std::vector<std::string>& uids) const {
    return call<SentRequestsBackendAction>(
        "cancelRequest", requestFields("cancel", requestText(type, key, fromUid), uids), BackendAction::Kind::WRITE);
}

std::shared_ptr<AcceptRequestBackendAction> RequestsBackendService::acceptRequest(
    const std::string& type, const std::string& key, const std::string& fromUid) const {
    return call<AcceptRequestBackendAction>("acceptRequest", requestText(type, key, fromUid));
}

std::shared_ptr<AcceptRequestsBackendAction> RequestsBackendService::acceptRequests(
    const std::vector<RequestToAcceptVO>& requests) const {
    return call<AcceptRequestsBackendAction>("acceptRequests", requests);
}
