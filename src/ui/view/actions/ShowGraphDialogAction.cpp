/*
 * Opens the share dialog if the network can be reached, and passes its result and error message on
 * as its own. Both ways of failing show an alert before the action completes, so callers needn't
 * tell the player again.
 */
#include "view/actions/ShowGraphDialogAction.h"

#include "model/facebook/FacebookModel.h"
#include "service/network/NetworkState.h"
#include "view/popups/AlertPopup.h"
#include "view/popups/PopupsLayer.h"

void ShowGraphDialogAction::start() {
    AbstractAction::start();
    if (_network.isNetworkReachable()) {
        _facebook.showGraphDialog(_actionType, _objectType, _objectKey)
            ->triggerOnComplete<&ShowGraphDialogAction::dialog_completeHandler>(this);
    } else {
        PopupsLayer::getInstance()->add(create<AlertPopup>(AlertPopup::NO_INTERNET), {.forced = true});
        setComplete(false, "No internet!");
    }
}

void ShowGraphDialogAction::dialog_completeHandler(const AbstractAction& dialog) {
    if (!dialog.success()) {
        PopupsLayer::getInstance()->add(create<AlertPopup>(AlertPopup::CONNECTION_ERROR), {.forced = true});
    }
    setComplete(dialog.success(), dialog.errorMessage());
}
