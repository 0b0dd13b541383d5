#pragma once

#include "model/inventory/RewardVO.h"
#include "service/fb/vo/FacebookUserProfile.h"

// What the player earns by inviting friends: they fill a chain of places that leads to a reward. Nothing turns it on
// yet.
struct FriendsRewardModel {
    bool featureEnabled = false; // there is something to earn
    RewardVO rewardItem; // of the present chain
    FacebookUserProfiles friends; // who fill its places
    int friendsArrayStartIndex = 0; // how many places earlier chains had
    std::uint32_t collectableRewardsCount = 0;

    // The player has got one.
    void collect() { --collectableRewardsCount; }
};
