/*
 * Keeps a connect button in step with the connection and starts connecting when it is tapped. The
 * model's delegate and the end of an attempt both lead to updateButtonsState(), which reads the
 * model afresh. The constructor just subscribes, so the button keeps its own state until the first
 * such call.
 */
#include "view/components/social/FacebookConnectionController.h"

#include "model/facebook/FacebookModel.h"
#include "service/fb/actions/ConnectFacebookServiceAction.h"
#include "service/network/NetworkState.h"
#include "view/components/social/FacebookConnectButton.h"
#include "view/popups/AlertPopup.h"
#include "view/popups/PopupsLayer.h"

FacebookConnectionController::FacebookConnectionController(
    FacebookConnectButton& button, FacebookModel& facebook, NetworkState& network)
    : _button(button), _facebook(facebook), _network(network) {
    facebook.connectedStateChangedDelegate.addFunction<&FacebookConnectionController::updateButtonsState>(this);
    button.triggeredSignal().addFunction<&FacebookConnectionController::button_triggeredHandler>(this);
}

void FacebookConnectionController::updateButtonsState() {
    _button.setVisible(!_facebook.connected());
    _button.setEnabled(_facebook.available());
    _button.updateBadge();
}

// What goes wrong is told after the popups that are open.
void FacebookConnectionController::button_triggeredHandler() {
    if (!_network.isNetworkReachable()) {
        PopupsLayer::getInstance()->add(create<AlertPopup>(AlertPopup::NO_INTERNET));
        return;
    }
    // Without an action there is nothing to wait for, and the button stays as it was.
    const auto connecting = _facebook.connect();
    if (!connecting) {
        return;
    }
    // Disabled before the callback is attached: the callback sets the state anew, and in the other
    // order an attempt that ended at once would leave the button disabled.
    _button.setEnabled(false);
    connecting->triggerOnComplete(lifetime(), [this](const ConnectFacebookServiceAction& action) {
        updateButtonsState();
        // A player who cancelled knows it already, so no error is shown.
        if (!action.success() && !action.canceledByUser()) {
            PopupsLayer::getInstance()->add(create<AlertPopup>(AlertPopup::CONNECTION_ERROR));
        }
    });
}
