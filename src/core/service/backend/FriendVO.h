#pragma once

#include "runtime/JsonView.h"

// A friend of the social network who plays too.
struct FriendVO {
    std::string uid;
    int maxLevelGlobalIndex; // the highest level that he has reached
};

// From the `friends` of a reply.
std::vector<FriendVO> readFriends(JsonView reply);
