/*
 * Looks up helpers by area, and tells listeners only when a new set differs from the old.
 */
#include "model/levels/AreasLocksModel.h"

const std::vector<std::string>& AreasLocksModel::friendsWhoHelped(int areaIndex) const {
    // Returned by reference, so the empty list has to outlive the call.
    static const std::vector<std::string> nobody;
    const auto friends = _friendsWhoHelped.find(areaIndex);
    return friends != _friendsWhoHelped.end() ? friends->second : nobody;
}

void AreasLocksModel::setFriendsWhoHelped(std::map<int, std::vector<std::string>> userIdsByAreaIndex) {
    if (userIdsByAreaIndex != _friendsWhoHelped) {
        _friendsWhoHelped = std::move(userIdsByAreaIndex);
        changedDelegate.call(*this);
    }
}
