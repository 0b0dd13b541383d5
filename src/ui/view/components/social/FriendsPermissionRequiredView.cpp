/*
 * Asks a connected player for access to the friends, and tracks the answer. For one state of the
 * model, this view and the one that asks for a connection are never both required, since each
 * tests the connection the opposite way.
 */
#include "view/components/social/FriendsPermissionRequiredView.h"

#include "assets/Assets.h"
#include "model/facebook/FacebookModel.h"
#include "model/levels/LevelsModel.h"
#include "service/fb/actions/RequestPermissionFacebookServiceAction.h"
#include "tracking/ActionsTracker.h"
#include "view/components/buttons/StyleButton.h"
#include "view/components/factories/TextFactory.h"

FriendsPermissionRequiredView::FriendsPermissionRequiredView(FacebookModel& facebook, const LevelsModel& levels)
    : AbstractActionRequiredView(
          create<StyleButton>(ButtonStyle::BLUE_BIG_BUTTON), Assets::strings().common.friendsPermissionDescription),
      _facebook(facebook), _levels(levels) {
    button().setText(Assets::strings().common.buttons.allowLabel);
    setDescriptionColor(TextFactory::WHITE_COLOR);
}

bool FriendsPermissionRequiredView::isRequired() const {
    return _facebook.connected() && !_facebook.friendsPermissionGranted();
}

void FriendsPermissionRequiredView::buttonHandler() {
    // A null request tracks nothing. Otherwise the level is worked out at the tap, while the view
    // is still there, and travels inside the callback, which then needs neither this nor _levels
    // when the answer comes.
    if (const auto request = _facebook.requestFriendsPermission()) {
        // The popup around this may be gone when the player answers.
        request->triggerOnComplete(
            _facebook.lifetime(), [maxLevel = ActionsTracker::getUserMaxLevel(_levels.maxPlayerLevel().id())](
                                      const RequestPermissionFacebookServiceAction& action) {
                // Whatever isn't an approval is tracked as a cancel.
                if (action.approved()) {
                    ActionsTracker::trackAction(FriendPermissionsAllowTrackingAction(maxLevel));
                } else {
                    ActionsTracker::trackAction(FriendPermissionsCancelTrackingAction(maxLevel));
                }
            });
    }
}
