#include "view/popups/friends/InviteFriendsPopup.h"

#include "assets/Assets.h"
#include "model/friends/FriendsModel.h"
#include "model/levels/LevelsModel.h"
#include "model/track/TrackingModel.h"
#include "tracking/ActionsTracker.h"

InviteFriendsPopup::InviteFriendsPopup(FriendsModel& friends, RequestsModel& requests, const LevelsModel& levels,
    const TrackingModel& tracking, ComponentsFactory& factory)
    : AbstractFriendSelectorPopup(friends, requests, factory,
          {
              .type = RequestType::invitation(),
              .title = Assets::strings().common.popups.inviteFriendsPopup.title,
              .description = Assets::strings().common.popups.inviteFriendsPopup.description,
              .buttonLabel = Assets::strings().common.buttons.inviteLabel,
              .sentDelegate = &tracking.sendInvites,
          }),
      _friends(friends), _levels(levels) {}

void InviteFriendsPopup::trackAction(int friendsCount) {
    trackUi("invite_invite");
    ActionsTracker::trackAction(SocialActionsSentTrackingAction(friendsCount, toString(_requestType.kind)));
}

void InviteFriendsPopup::internalCloseButtonHandler() {
    trackUi("invite_close");
    AbstractFriendSelectorPopup::internalCloseButtonHandler();
}

void InviteFriendsPopup::trackUi(const std::string& action) const {
    const std::size_t invitable = _friends.invitableFriends().size();
    ActionsTracker::trackAction(SocialActionsInviteUiTrackingAction(
        ActionsTracker::traceFBFriends(invitable, invitable + _friends.gameFriends().size()), action,
        ActionsTracker::getUserMaxLevel(_levels.maxPlayerLevel().id())));
}
