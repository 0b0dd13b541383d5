/*
 * Reads the server's list of social actions and reports each step that the player takes in one.
 * The list has an action class of its own that parses the answer; the steps share the private
 * change method and return a plain BackendAction, which tells how the call went but holds no list.
 * Type and key together say which social action is meant.
 */
#include "service/backend/SocialActionsBackendService.h"

#include <nlohmann/json.hpp>

namespace {

std::optional<double> readTime(JsonView time) { return time.truthy() ? std::optional(time.real()) : std::nullopt; }

} // namespace

void GetSocialActionsBackendAction::readReply(JsonView reply) {
    for (const JsonView element : reply["socialActions"].elements()) {
        // Filled by position. The two times have the same type, so swapping them here or in the
        // struct would still compile.
        _socialActions.push_back({element["type"].text(), element["key"].text(), readTime(element["startedAt"]),
            readTime(element["collectedAt"]), element["purchasedCount"].uint32()});
    }
}

std::shared_ptr<GetSocialActionsBackendAction> SocialActionsBackendService::getSocialActions() const {
    return call<GetSocialActionsBackendAction>("getSocialActions");
}

std::shared_ptr<BackendAction> SocialActionsBackendService::startSocialAction(
    const std::string& type, const std::string& key) const {
    return change("startSocialAction", {{"a", "start"}, {"type", type}, {"key", key}});
}

std::shared_ptr<BackendAction> SocialActionsBackendService::purchaseSocialAction(
    const std::string& type, const std::string& key, std::uint32_t count) const {
    return change(
        "purchaseSocialAction", {{"a", "purchase"}, {"type", type}, {"key", key}, {"count", std::to_string(count)}});
}

std::shared_ptr<BackendAction> SocialActionsBackendService::collectSocialAction(
    const std::string& type, const std::string& key) const {
    return change("collectSocialAction", {{"a", "collect"}, {"type", type}, {"key", key}});
}

// The friends travel as one JSON array in a single field: the uids 1 and 2 are sent as ["1","2"].
std::shared_ptr<BackendAction> SocialActionsBackendService::collectWithFriendsSocialAction(
    const std::string& type, const std::string& key, const std::vector<std::string>& uids) const {
    return change("collectWithFriendsSocialAction",
        {{"a", "collectWithFriends"}, {"type", type}, {"key", key}, {"uids", writeJson(uids)}});
}

std::shared_ptr<BackendAction> SocialActionsBackendService::change(
    std::string_view operation, FormFields fields) const {
    // Marking the call as a write here covers each of the steps above.
    return call<BackendAction>(operation, "socialAction.json", std::move(fields), BackendAction::Kind::WRITE);
}
