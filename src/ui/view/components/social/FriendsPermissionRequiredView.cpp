#include "view/components/social/FriendsPermissionRequiredView.h"

#include "assets/Assets.h"
#include "model/facebook/FacebookModel.h"
#include "service/fb/actions/RequestPermissionFacebookServiceAction.h"
#include "view/components/buttons/StyleButton.h"
#include "view/components/factories/TextFactory.h"

FriendsPermissionRequiredView::FriendsPermissionRequiredView(FacebookModel& facebook)
    : AbstractActionRequiredView(
          create<StyleButton>(ButtonStyle::BLUE_BIG_BUTTON), Assets::strings().common.friendsPermissionDescription),
      _facebook(facebook) {
    button().setText(Assets::strings().common.buttons.allowLabel);
    setDescriptionColor(TextFactory::WHITE_COLOR);
}

void FriendsPermissionRequiredView::buttonHandler() {
    _facebook.requestFriendsPermission();
    AbstractActionRequiredView::buttonHandler();
}
