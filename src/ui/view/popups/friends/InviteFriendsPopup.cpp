/*
 * Turns the general friend selector into one for invitations by giving it the request type, the
 * texts and the tracking delegate. When the reward feature is on, a chain of friends leading to
 * the reward takes the upper part of the popup. The overrides for sending and closing report to
 * tracking.
 */
#include "view/popups/friends/InviteFriendsPopup.h"

#include "assets/Assets.h"
#include "model/friends/FriendsModel.h"
#include "model/friends/FriendsRewardModel.h"
#include "model/levels/LevelsModel.h"
#include "model/track/TrackingModel.h"
#include "tracking/InviteUiTrackingAction.h"
#include "view/components/CharacterComponent.h"
#include "view/components/text/UITextField.h"
#include "view/popups/friends/PopupInviteFriendsAvatarsRewardComponent.h"

InviteFriendsPopup::InviteFriendsPopup(FriendsModel& friends, RequestsModel& requests,
    const FriendsRewardModel& rewards, const LevelsModel& levels, const TrackingModel& tracking,
    ComponentsFactory& factory)
    : AbstractFriendSelectorPopup(friends, requests, factory,
          {
              .type = RequestType::invitation(),
              .title = Assets::strings().common.popups.inviteFriendsPopup.title,
              .description = Assets::strings().common.popups.inviteFriendsPopup.description,
              .buttonLabel = Assets::strings().common.buttons.inviteLabel,
              .panelOffset = rewards.featureEnabled ? 70.0 : 0.0,
              .sentDelegate = &tracking.sendInvites,
          }),
      _friends(friends), _levels(levels) {
    // The same flag has already given the base class a panelOffset of 70, so the offset and the
    // chain have to be switched together. The base constructor is done by now, and showReward()
    // relies on the pieces it made.
    if (rewards.featureEnabled) {
        showReward(rewards);
    }
}

void InviteFriendsPopup::trackAction(int friendsCount) {
    // Two records are made: one for the tap in the popup, and one with the number of friends and
    // the kind of request.
    trackUi("invite_invite");
    ActionsTracker::trackAction(SocialActionsSentTrackingAction(friendsCount, toString(_requestType.kind)));
}

void InviteFriendsPopup::internalCloseButtonHandler() {
    trackUi("invite_close");
    AbstractFriendSelectorPopup::internalCloseButtonHandler();
}

// In place of the rabbit and its text.
void InviteFriendsPopup::showReward(const FriendsRewardModel& rewards) {
    constexpr double SCALE = 0.9;
    // The pieces are hidden and not removed, so the members that point to them stay valid.
    _character->setVisible(false);
    _descriptionField->setVisible(false);
    const auto description = addDescriptionField({.height = 80, .sizeMultiplier = 0.8});
    description->setY(160);
    description->setText(Assets::strings().common.popups.inviteFriendsPopup.rewardDescription);

    const auto chain = create<PopupInviteFriendsAvatarsRewardComponent>(rewards);
    chain->setScale(SCALE);
    // The chain's width is taken without its scale, hence the factor. A chain 700 wide covers 630,
    // and in a container 1130 wide it starts at (1130 - 630) / 2 = 250.
    chain->setPosition((_contentContainer->width() - SCALE * chain->width()) / 2, 266);
    _contentContainer->addChild(chain);
    // Just the avatars, numbers and reward are animated one by one; the panels and connectors
    // belong to the chain and stay put.
    for (const auto& element : chain->elements()) {
        _elementsAnimator.addElement(element, 0.5);
    }
}

void InviteFriendsPopup::trackUi(const std::string& action) const {
    ActionsTracker::trackAction(InviteUiTrackingAction(action, _friends, _levels));
}
