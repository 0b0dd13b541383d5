/*
 * Shows the connect button to a player without a connection and starts connecting on a tap.
 * isRequired() asks the model on each call and keeps no answer of its own, so an owner has to ask
 * again after a change. The handler tests the network first, so that no attempt starts without
 * one.
 */
#include "view/components/social/FacebookConnectionRequiredView.h"

#include "assets/Assets.h"
#include "model/facebook/FacebookModel.h"
#include "service/fb/actions/ConnectFacebookServiceAction.h"
#include "service/network/NetworkState.h"
#include "view/components/social/FacebookConnectButton.h"
#include "view/popups/AlertPopup.h"
#include "view/popups/PopupsLayer.h"

FacebookConnectionRequiredView::FacebookConnectionRequiredView(
    FacebookModel& facebook, NetworkState& network, FBConnectRewardModel& reward)
    : AbstractActionRequiredView(
          create<FacebookConnectButton>(reward), Assets::strings().common.connectToPlayWithFriends),
      _facebook(facebook), _network(network) {
    // Availability is read once, when the view is made.
    button().setEnabled(facebook.available());
}

bool FacebookConnectionRequiredView::isRequired() const { return !_facebook.connected(); }

// The popup around this may be gone when the network answers, so what goes wrong is told by the layer.
void FacebookConnectionRequiredView::buttonHandler() {
    const auto& popups = PopupsLayer::getInstance();
    if (!_network.isNetworkReachable()) {
        popups->add(create<AlertPopup>(AlertPopup::NO_INTERNET), {.forced = true});
        return;
    }
    if (const auto connecting = _facebook.connect()) {
        // The lambda takes the layer instead of this, and is bound to the layer's lifetime. Were
        // it to use a member, it could reach a view that no longer exists.
        connecting->triggerOnComplete(
            popups->lifetime(), [&layer = *popups](const ConnectFacebookServiceAction& action) {
                if (!action.success() && !action.canceledByUser()) {
                    layer.add(create<AlertPopup>(AlertPopup::CONNECTION_ERROR), {.forced = true});
                }
            });
    }
}
