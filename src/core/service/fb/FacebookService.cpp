#include "service/fb/FacebookService.h"

#include "bridges/ISocialNetwork.h"
#include "util/log/Log.h"

FacebookService::FacebookService() {
    if (!available()) {
        Log::w(this, "Facebook is not supported in this environment!");
        return;
    }
    auto& network = single<ISocialNetwork>();
    network.loggedInSignal.addFunction<&FacebookService::network_loginChangedHandler>(this);
    network.loggedOutSignal.addFunction<&FacebookService::network_loginChangedHandler>(this);
    setReady();
}

bool FacebookService::available() const { return single<ISocialNetwork>().supported(); }

bool FacebookService::connected() const { return available() && single<ISocialNetwork>().loggedIn(); }

std::optional<std::string> FacebookService::accessToken() const {
    return connected() ? std::optional(single<ISocialNetwork>().accessToken()) : std::nullopt;
}
