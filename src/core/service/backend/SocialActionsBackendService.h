/*
 * Describes the social actions that the server knows and the calls that read or change them.
 * getSocialActions gives an action that holds the whole list after its answer; the other calls
 * give actions that only tell how the change went. A change doesn't touch a list fetched earlier,
 * so to see its effect the list has to be asked for again.
 */
#pragma once

#include "service/backend/BackendCalls.h"

// The server's record of something that the player does with his friends' help. Times are in seconds.
struct SocialActionBackendVO {
    std::string type;
    std::string key;
    // Empty when the server sends no time, which is different from a time of 0.
    std::optional<double> startedAt;
    std::optional<double> collectedAt;
    std::uint32_t purchasedCount;
};

class GetSocialActionsBackendAction : public BackendAction {
public:
    explicit GetSocialActionsBackendAction(const BackendSettings& backend)
        : BackendAction(backend, "socialAction.json", {{"a", "all"}}) {}

    // Refers to a member of the action, so the caller must keep the action alive or copy the list.
    const std::vector<SocialActionBackendVO>& socialActions() const { return _socialActions; }

protected:
    void readReply(JsonView reply) override;

private:
    std::vector<SocialActionBackendVO> _socialActions;
};

class SocialActionsBackendService : public BackendCalls {
public:
    using BackendCalls::BackendCalls;

    std::shared_ptr<GetSocialActionsBackendAction> getSocialActions() const;
    std::shared_ptr<BackendAction> startSocialAction(const std::string& type, const std::string& key) const;
    std::shared_ptr<BackendAction> purchaseSocialAction(
        const std::string& type, const std::string& key, std::uint32_t count) const;
    std::shared_ptr<BackendAction> collectSocialAction(const std::string& type, const std::string& key) const;
    std::shared_ptr<BackendAction> collectWithFriendsSocialAction(
        const std::string& type, const std::string& key, const std::vector<std::string>& uids) const;

private:
    std::shared_ptr<BackendAction> change(std::string_view operation, FormFields fields) const;
};
