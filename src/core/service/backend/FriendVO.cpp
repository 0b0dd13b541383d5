/*
 * Turns the server's levels, which start at 1, into indexes from 0: 5 gives 4, and 0 or less gives
 * 0.
 */
#include "service/backend/FriendVO.h"

#include <algorithm>

std::vector<FriendVO> readFriends(JsonView reply) {
    std::vector<FriendVO> friends;
    for (const JsonView element : reply["friends"].elements()) {
        friends.push_back({element["uid"].text(), std::max(1, element["level"].int32()) - 1});
    }
    return friends;
}
