/*
 * Stands between the game and the social network's bridge. The constructor starts the network and
 * joins its login and logout signals into one delegate; the queries ask the bridge anew each time,
 * as no login state is kept here. What the player does runs as an action, which completes later.
 */
#include "service/fb/FacebookService.h"

#include "bridges/ISocialNetwork.h"
#include "service/fb/actions/AppInviteFacebookServiceAction.h"
#include "service/fb/actions/ConnectFacebookServiceAction.h"
#include "service/fb/actions/DisconnectFacebookServiceAction.h"
#include "service/fb/actions/ShowGraphDialogFacebookServiceAction.h"
#include "util/log/Log.h"

FacebookService::FacebookService(ApplicationStartupConfig config) : _config(std::move(config)) {
    // Without the network the service doesn't become ready and hears no signals, but the queries
    // still answer, with false or nothing.
    if (!available()) {
        Log::w(this, "Facebook is not supported in this environment!");
        return;
    }
    auto& network = single<ISocialNetwork>();
    network.init(_config.facebookApplicationId, _config.facebookApplicationUrlSchemeSuffix);
    // Login and logout end in the same handler, so a listener has to ask connected() which of them
    // it was.
    network.loggedInSignal.addFunction<&FacebookService::network_loginChangedHandler>(this);
    network.loggedOutSignal.addFunction<&FacebookService::network_loginChangedHandler>(this);
    setReady();
}

bool FacebookService::available() const { return single<ISocialNetwork>().supported(); }

bool FacebookService::connected() const { return available() && single<ISocialNetwork>().loggedIn(); }

std::optional<std::string> FacebookService::accessToken() const {
    return connected() ? std::optional(single<ISocialNetwork>().accessToken()) : std::nullopt;
}

std::shared_ptr<ConnectFacebookServiceAction> FacebookService::connect() const {
    // Where the network isn't supported, connected() is false as well, so the action is made and
    // reports the failure itself.
    return connected() ? nullptr : performAction<ConnectFacebookServiceAction>();
}

std::shared_ptr<AbstractAction> FacebookService::disconnect() const {
    return connected() ? performAction<DisconnectFacebookServiceAction>() : nullptr;
}

std::shared_ptr<AppInviteFacebookServiceAction> FacebookService::showFacebookAppInviteDialog() const {
    if (!available() || !single<ISocialNetwork>().invitesSupported()) {
        return nullptr;
    }
    return performAction<AppInviteFacebookServiceAction>(
        _config.facebookInvitesAppLinkUrl, _config.facebookInvitesPreviewImageUrl);
}

std::shared_ptr<AbstractAction> FacebookService::showGraphDialog(
    const std::string& actionType, const std::string& objectType, const std::string& objectKey) const {
    // For "gain", "level", "12" the address ends in
    // "qmlib.php?key=12&method=openGraph&type=level", and it is sent in a field named "level" to a
    // path that ends in ":gain".
    const std::string objectUrl = _config.backendServerUrl + "qmlib.php?key=" + objectKey +
                                  "&method=openGraph&type=" + objectType; // a page of the game's own server
    return performAction<ShowGraphDialogFacebookServiceAction>(
        "/me/" + _config.facebookApplicationKey + ":" + actionType,
        FormFields{{objectType, objectUrl}, {"fb:explicitly_shared", "true"}});
}
