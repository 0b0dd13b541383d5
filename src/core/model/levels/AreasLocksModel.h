#pragma once

#include "model/AbstractModel.h"

#include <map>
#include <string>
#include <vector>

class SocialActionsModel;

// What the locks of all areas share: their records, and the friends who help.
class AreasLocksModel : public AbstractModel {
public:
    explicit AreasLocksModel(SocialActionsModel& socialActions) : socialActions(socialActions) {}

    SocialActionsModel& socialActions;

    // The user ids of the friends who have helped to open an area.
    const std::vector<std::string>& friendsWhoHelped(int areaIndex) const;
    void setFriendsWhoHelped(std::map<int, std::vector<std::string>> userIdsByAreaIndex);

private:
    std::map<int, std::vector<std::string>> _friendsWhoHelped;
};
