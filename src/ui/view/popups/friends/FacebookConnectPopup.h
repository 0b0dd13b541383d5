#pragma once

#include "view/components/social/FacebookConnectionController.h"
#include "view/popups/AbstractStylePopup.h"

class FBConnectRewardModel;

// Tells what it is good for to play with friends, and lets the player connect.
class FacebookConnectPopup : public AbstractStylePopup {
public:
    FacebookConnectPopup(FacebookModel& facebook, NetworkState& network, FBConnectRewardModel& reward,
        CurrencyModel& currency, ComponentsFactory& factory);

    void open(Callback<> onShown) override;

private:
    std::unique_ptr<FacebookConnectionController> _connectionController;
};
