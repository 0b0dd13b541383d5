#pragma once

#include "runtime/Disposable.h"

class FacebookConnectButton;
class FacebookModel;
class NetworkState;

// Lets a Connect button of a screen do its work, and hides it while the player is connected.
class FacebookConnectionController : public Disposable {
public:
    // All outlive the controller.
    FacebookConnectionController(FacebookConnectButton& button, FacebookModel& facebook, NetworkState& network);

    void updateButtonsState();

private:
    void button_triggeredHandler();

    FacebookConnectButton& _button;
    FacebookModel& _facebook;
    NetworkState& _network;
};
