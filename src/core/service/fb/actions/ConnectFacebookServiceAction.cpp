/*
 * Turns the network's login signals into the end of one action. Success, cancellation and failure
 * all pass through finish(), so the first of them decides and the rest are no longer heard.
 */
#include "service/fb/actions/ConnectFacebookServiceAction.h"

#include "bridges/ISocialNetwork.h"
#include "service/fb/vo/FacebookPermission.h"

void ConnectFacebookServiceAction::start() {
    AbstractAction::start();
    auto& network = single<ISocialNetwork>();
    if (!network.supported()) {
        setComplete(false, "Can't connect to Facebook! Not Supported!");
        return;
    }
    const auto cancel = [this](const std::string& message) {
        _canceledByUser = true;
        finish(false, message);
    };
    // The listeners are in place before logIn(), or an answer given during that call would be
    // lost.
    network.loggedInSignal.addFunction({_waiting, [this] { finish(true); }});
    network.loginCancelledSignal.addFunction({_waiting, cancel});
    network.loginFailedSignal.addFunction({_waiting, [this](const std::string& message) { finish(false, message); }});
    network.logIn(std::string(::toString(FacebookPermission::PUBLIC_PROFILE)) + "," +
                  std::string(::toString(FacebookPermission::USER_FRIENDS)));
}

void ConnectFacebookServiceAction::finish(bool success, const std::string& message) {
    // Comes before setComplete(), so that a later login or failure can't complete this action a
    // second time.
    _waiting.end();
    setComplete(success, message);
}
