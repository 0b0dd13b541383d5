#pragma once

#include "service/backend/BackendCalls.h"
#include "service/backend/FriendVO.h"

class GetFriendsBackendAction : public BackendAction {
public:
    explicit GetFriendsBackendAction(const BackendSettings& backend)
        : BackendAction(backend, "game.json", {{"a", "getFriends"}}) {}

    const std::vector<FriendVO>& friends() const { return _friends; }

protected:
    void readReply(JsonView reply) override { _friends = readFriends(reply); }

private:
    std::vector<FriendVO> _friends;
};

// Lets the server forget the friends that it remembers, and then asks for them.
class InvalidateFriendsBackendAction : public AbstractAction {
public:
    explicit InvalidateFriendsBackendAction(const BackendService& service) : _service(service) {}

    const std::vector<FriendVO>& friends() const { return _friends; }

protected:
    void start() override;

private:
    void cache_invalidatedHandler(const AbstractAction& action);
    void friends_receivedHandler(const GetFriendsBackendAction& action);

    const BackendService& _service;
    std::vector<FriendVO> _friends;
};

// The player's friends who play too, with the level that each has reached.
class FriendsBackendService : public BackendCalls {
public:
    using BackendCalls::BackendCalls;

    std::shared_ptr<GetFriendsBackendAction> getFriends() const;
    std::shared_ptr<InvalidateFriendsBackendAction> invalidateFriends() const;
    std::shared_ptr<BackendAction> invalidateFriendsCache() const;
};
