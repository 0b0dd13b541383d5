/*
 * Posts a path and its fields to the network in the player's name and completes with the answer.
 * Without a login it fails at once and posts nothing.
 */
#include "service/fb/actions/ShowGraphDialogFacebookServiceAction.h"

#include "bridges/ISocialNetwork.h"

void ShowGraphDialogFacebookServiceAction::start() {
    AbstractAction::start();
    if (!single<ISocialNetwork>().loggedIn()) {
        setComplete(false, "Not connected to Facebook!");
        return;
    }
    // "publish_actions" is Facebook's name for the permission to post, which isn't among the
    // values of FacebookPermission.
    single<ISocialNetwork>().post(_path, _parameters, "publish_actions",
        Callback<const SocialAnswer&>::to<&ShowGraphDialogFacebookServiceAction::post_answeredHandler>(this));
}

void ShowGraphDialogFacebookServiceAction::post_answeredHandler(const SocialAnswer& answer) {
    setComplete(answer.success, answer.message);
}
