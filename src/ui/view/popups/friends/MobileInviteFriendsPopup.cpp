/*
 * Offers Facebook's app invite dialog through a button and a large pulsing picture, which share
 * one handler. If the dialog opens, the invitation is tracked, and the popup closes itself when
 * the dialog completes. Closing runs through the close handler in that case too, so it is tracked
 * like a close by the player.
 */
#include "view/popups/friends/MobileInviteFriendsPopup.h"

#include "assets/Assets.h"
#include "model/facebook/FacebookModel.h"
#include "model/levels/LevelsModel.h"
#include "runtime/Numbers.h"
#include "service/fb/actions/AppInviteFacebookServiceAction.h"
#include "tracking/ActionsTracker.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/components/CharacterComponent.h"
#include "view/components/images/ImageScale9.h"
#include "view/components/text/UITextField.h"

namespace {

// Used for the layout and for the pulse, so that each beat ends at the size the picture began
// with.
constexpr double PICTURE_SCALE = 1.25;

} // namespace

MobileInviteFriendsPopup::MobileInviteFriendsPopup(FacebookModel& facebook, const LevelsModel& levels)
    : AbstractStylePopup(AbstractStylePopupType::BIG), _facebook(facebook), _levels(levels) {
    const CommonStrings& texts = Assets::strings().common;
    setTitle(texts.popups.inviteFriendsPopup.title);
    const auto description = addDescriptionField({.height = 150, .sizeMultiplier = 0.9});
    description->setY(175);
    description->setText(texts.popups.inviteFriendsPopup.description);
    addPicture();
    _character = create<CharacterComponent>(CharacterComponent::SHOW, true);
    _character->setScale(0.8);
    _character->setPosition(235, 1235);
    _contentContainer->addChild(_character);
    addOkButton(ButtonStyle::BLUE_BIG_BUTTON, texts.buttons.inviteLabel);
}

void MobileInviteFriendsPopup::internalOkButtonHandler() {
    const auto dialog = _facebook.showFacebookAppInviteDialog();
    // Without a dialog the popup stays open and no invitation is tracked, so the player can try
    // again.
    if (!dialog) {
        return;
    }
    trackUi("invite_invite");
    // The number of friends is a fixed 1 for each dialog opened, as the dialog is not asked how
    // many were chosen.
    ActionsTracker::trackAction(SocialActionsSentTrackingAction(1, "FB_invites"));
    // The callback takes no result, so the popup closes however the dialog ended. An
    // "invite_invite" is then followed by an "invite_close".
    dialog->triggerOnComplete(lifetime(), [this] { internalCloseButtonHandler(); });
}

void MobileInviteFriendsPopup::internalCloseButtonHandler() {
    trackUi("invite_close");
    AbstractStylePopup::internalCloseButtonHandler();
}

void MobileInviteFriendsPopup::addPicture() {
    constexpr Rectangle PANEL{85, 350, 966, 800};
    const auto& gui = Assets::common().textures.gui;
    const auto panel = create<ImageScale9>(gui.popup_scalable_panel, Rectangle{84, 84, 2, 2});
    panel->setRect(PANEL);
    _contentContainer->addChild(panel);
    _picture = create<Button>(gui.alert_facebook.get());
    // With its pivot in the middle the picture grows evenly to all sides in pulse(), and not away
    // from a corner. The size is read before the scale is set.
    _picture->setPivotX(half(_picture->width()));
    _picture->setPivotY(half(_picture->height()));
    _picture->setScale(PICTURE_SCALE);
    // Because of the pivot this is the middle of the picture: 85 + 966 / 2 = 568 and 350 + 800 / 2
    // - 20 = 730.
    _picture->setPosition(PANEL.x + PANEL.width / 2, PANEL.y + PANEL.height / 2 - 20);
    _picture->setPreventMultiTap(true);
    _picture->triggeredSignal().addFunction({lifetime(), [this] { internalOkButtonHandler(); }});
    _contentContainer->addChild(_picture);
    pulse();
}

// One beat of an endless pulse. After a delay of 1 the picture grows to 1.1 * 1.25 = 1.375 within
// 0.3, then after 0.1 it shrinks back to 1.25 within 0.3, and the end of that tween calls pulse()
// again. A beat thus takes 1.7.
void MobileInviteFriendsPopup::pulse() {
    constexpr double TIME = 0.3;
    const auto shrink = [this] {
        tween(*_picture, {{SCALE, PICTURE_SCALE}}, TIME,
            {.delay = 0.1, .curve = "easeOutBack", .onDone = Callback<>::to<&MobileInviteFriendsPopup::pulse>(this)});
    };
    tween(*_picture, {{SCALE, 1.1 * PICTURE_SCALE}}, TIME,
        {.delay = 1, .curve = "easeOutBack", .onDone = {lifetime(), shrink}});
}

void MobileInviteFriendsPopup::trackUi(const std::string& action) const {
    // The friend numbers are told as zeros, since this popup holds no model of friends to count
    // them from.
    ActionsTracker::trackAction(SocialActionsInviteUiTrackingAction(ActionsTracker::traceFBFriends(0, 0), action,
        ActionsTracker::getUserMaxLevel(_levels.maxPlayerLevel().id())));
}
