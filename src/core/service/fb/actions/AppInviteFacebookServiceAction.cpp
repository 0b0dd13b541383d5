/*
 * Opens the network's invite dialog and completes with whatever success and message the dialog
 * answers.
 */
#include "service/fb/actions/AppInviteFacebookServiceAction.h"

#include "bridges/ISocialNetwork.h"

void AppInviteFacebookServiceAction::start() {
    AbstractAction::start();
    single<ISocialNetwork>().showInviteDialog(_linkUrl, _pictureUrl,
        Callback<const SocialAnswer&>::to<&AppInviteFacebookServiceAction::dialog_answeredHandler>(this));
}

void AppInviteFacebookServiceAction::dialog_answeredHandler(const SocialAnswer& answer) {
    // Must be set before setComplete(), because whoever hears of the end may ask canceledByUser().
    _canceledByUser = answer.cancelled;
    setComplete(answer.success, answer.message);
}
