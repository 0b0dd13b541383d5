/*
 * Asks for one more permission and completes on the first signal that comes: an update, a failure
 * or a logout. An update is a success even without the permission, so approved() has to be asked
 * as well.
 */
#include "service/fb/actions/RequestPermissionFacebookServiceAction.h"

#include "bridges/ISocialNetwork.h"

void RequestPermissionFacebookServiceAction::start() {
    AbstractAction::start();
    auto& network = single<ISocialNetwork>();
    if (!network.loggedIn()) {
        setComplete(false, "Not connected to Facebook!");
        return;
    }
    network.permissionsUpdatedSignal.addFunction(
        {_waiting, [this](const std::string& granted) { updatedHandler(granted); }});
    network.permissionsFailedSignal.addFunction(
        {_waiting, [this](const std::string& message) { failedHandler(message); }});
    // A logout ends the wait too, whether or not the network still answers the request.
    network.loggedOutSignal.addFunction({_waiting, [this] { failedHandler("The player has logged out."); }});
    network.requestPermissions(std::string(::toString(_permission)));
}

void RequestPermissionFacebookServiceAction::updatedHandler(const std::string& granted) {
    _waiting.end();
    // The commas on both sides make whole names match: ",public_profile,user_friends," contains
    // ",user_friends,", but a longer name that merely includes it wouldn't do.
    _approved = ("," + granted + ",").find("," + std::string(::toString(_permission)) + ",") != std::string::npos;
    setComplete();
}

void RequestPermissionFacebookServiceAction::failedHandler(const std::string& message) {
    _waiting.end();
    setComplete(false, message);
}
