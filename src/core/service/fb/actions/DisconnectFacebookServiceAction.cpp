/*
 * Logs out and completes when the network signals it; it listens before it asks, so an immediate
 * signal counts too.
 */
#include "service/fb/actions/DisconnectFacebookServiceAction.h"

#include "bridges/ISocialNetwork.h"

void DisconnectFacebookServiceAction::start() {
    AbstractAction::start();
    const auto end = [this] {
        _waiting.end();
        setComplete();
    };
    single<ISocialNetwork>().loggedOutSignal.addFunction({_waiting, end});
    single<ISocialNetwork>().logOut();
}
