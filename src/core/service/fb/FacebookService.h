#pragma once

#include "config/ApplicationStartupConfig.h"
#include "service/AbstractService.h"

class AbstractAction;
class AppInviteFacebookServiceAction;
class ConnectFacebookServiceAction;

// The player's login to the social network, and the dialogs that need this game's own addresses. It is ready where the
// device has the network.
class FacebookService : public AbstractService {
public:
    explicit FacebookService(ApplicationStartupConfig config = {});

    // The player has logged in or out, maybe by other means than the game.
    Delegate<> connectedStateChangedDelegate;

    bool available() const;
    bool connected() const;
    std::optional<std::string> accessToken() const; // none while the player isn't connected

    // The delegate hears of the change before the action completes. None when there is nothing to do.
    std::shared_ptr<ConnectFacebookServiceAction> connect() const;
    std::shared_ptr<AbstractAction> disconnect() const;

    // None where the network has no such dialog.
    std::shared_ptr<AppInviteFacebookServiceAction> showFacebookAppInviteDialog() const;

    // Shares what the player has done with an object of the game: "gain", "level", "12".
    std::shared_ptr<AbstractAction> showGraphDialog(
        const std::string& actionType, const std::string& objectType, const std::string& objectKey) const;

private:
    void network_loginChangedHandler() { connectedStateChangedDelegate.call(); }

    const ApplicationStartupConfig _config;
};
