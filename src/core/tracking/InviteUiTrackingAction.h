#pragma once

#include "model/friends/FriendsModel.h"
#include "model/levels/LevelsModel.h"
#include "tracking/ActionsTracker.h"

// What the player does about inviting friends, with how many he has and how far he has come.
struct InviteUiTrackingAction : SocialActionsInviteUiTrackingAction {
    InviteUiTrackingAction(const std::string& action, const FriendsModel& friends, const LevelsModel& levels)
        : SocialActionsInviteUiTrackingAction(ActionsTracker::traceFBFriends(friends.invitableFriends().size(),
                                                  friends.invitableFriends().size() + friends.gameFriends().size()),
              action, ActionsTracker::getUserMaxLevel(levels.maxPlayerLevel().id())) {}
};
