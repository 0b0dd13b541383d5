#pragma once

#include "service/AbstractService.h"

#include <optional>
#include <string>

// The way to the social network. It is ready where the device has it.
class FacebookService : public AbstractService {
public:
    FacebookService();

    // The player has logged in or out, maybe by other means than the game.
    Delegate<> connectedStateChangedDelegate;

    bool available() const;
    bool connected() const;
    std::optional<std::string> accessToken() const; // none while the player isn't connected

private:
    void network_loginChangedHandler() { connectedStateChangedDelegate.call(); }
};
