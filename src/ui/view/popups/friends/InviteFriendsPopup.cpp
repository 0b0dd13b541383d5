#include "view/popups/friends/InviteFriendsPopup.h"

#include "assets/Assets.h"
#include "model/track/TrackingModel.h"
#include "tracking/InviteUiTrackingAction.h"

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
    ActionsTracker::trackAction(InviteUiTrackingAction(action, _friends, _levels));
}
