#pragma once

#include "view/popups/friends/AbstractFriendSelectorPopup.h"

class LevelsModel;
class TrackingModel;
struct FriendsRewardModel;

// Invites friends of the social network who don't play yet, and shows what that earns.
class InviteFriendsPopup : public AbstractFriendSelectorPopup {
public:
    InviteFriendsPopup(FriendsModel& friends, RequestsModel& requests, const FriendsRewardModel& rewards,
        const LevelsModel& levels, const TrackingModel& tracking, ComponentsFactory& factory);

protected:
    void trackAction(int friendsCount) override;
    void internalCloseButtonHandler() override;

private:
    void showReward(const FriendsRewardModel& rewards);
    void trackUi(const std::string& action) const;

    FriendsModel& _friends;
    const LevelsModel& _levels;
};
