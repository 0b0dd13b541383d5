#include "controller/AvatarsController.h"

#include "model/facebook/FacebookModel.h"
#include "view/support/avatars/AvatarsManager.h"

AvatarsController::AvatarsController(FacebookModel& facebook) : _facebook(facebook) {
    facebook.connectedStateChangedDelegate.addFunction<&AvatarsController::facebook_connectedStateChangedHandler>(
        this);
    facebook.friendsChangedDelegate.addFunction<&AvatarsController::facebook_peopleChangedHandler>(this);
    facebook.invitableFriendsChangedDelegate.addFunction<&AvatarsController::facebook_peopleChangedHandler>(this);
    facebook_connectedStateChangedHandler();
}

void AvatarsController::facebook_connectedStateChangedHandler() {
    single<AvatarsManager>().clearAvatars();
    facebook_peopleChangedHandler();
}

void AvatarsController::facebook_peopleChangedHandler() {
    auto& avatars = single<AvatarsManager>();
    avatars.addAvatars({_facebook.playerProfile()});
    avatars.addAvatars(_facebook.friends());
    avatars.addAvatars(_facebook.invitableFriends());
}
