#pragma once

#include "model/friends/FriendsModel.h"

// Requests of one type that one tap answers.
struct MessagesGroup {
    std::vector<FriendRequest> requests; // at least one

    const RequestType& type() const { return requests.front().request.type; }

    // Who has sent them: "Anna", "Anna and 2 other friends".
    std::string senders() const;

    bool operator==(const MessagesGroup& other) const; // the same requests
};

// Each group stands where its first request does. Lives are grouped by the most that one can have.
std::vector<MessagesGroup> groupMessages(const std::vector<FriendRequest>& requests, std::size_t maxLives);
