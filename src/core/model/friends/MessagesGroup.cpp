#include "model/friends/MessagesGroup.h"

#include "assets/Assets.h"

#include <algorithm>

std::string MessagesGroup::senders() const {
    const CommonStrings& texts = Assets::strings().common;
    const std::string& first = requests.front().sender->firstName;
    if (requests.size() == 1) {
        return first;
    }
    const auto others = static_cast<std::uint32_t>(requests.size() - 1);
    return first + " " + std::string(texts.andUnion) + " " +
           (others == 1 ? std::string(texts.otherFriendOne) : texts.getOtherFriendsMulti(others));
}

bool MessagesGroup::operator==(const MessagesGroup& other) const {
    const auto id = [](const FriendRequest& each) -> const std::string& { return each.request.id; };
    return std::ranges::equal(requests, other.requests, {}, id, id);
}

std::vector<MessagesGroup> groupMessages(const std::vector<FriendRequest>& requests, std::size_t maxLives) {
    std::vector<MessagesGroup> groups;
    for (const FriendRequest& request : requests) {
        const bool isLife = request.request.type == RequestType::gift(InventoryItemType::ENERGY);
        const auto group = std::find_if(groups.begin(), groups.end(), [&](const MessagesGroup& each) {
            return each.type() == request.request.type && (!isLife || each.requests.size() < maxLives);
        });
        if (group == groups.end()) {
            groups.push_back({{request}});
        } else {
            group->requests.push_back(request);
        }
    }
    return groups;
}
