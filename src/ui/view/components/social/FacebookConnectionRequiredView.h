#pragma once

#include "view/components/social/AbstractActionRequiredView.h"

class FacebookModel;
class FBConnectRewardModel;
class NetworkState;

// For a player who isn't connected to the social network.
class FacebookConnectionRequiredView : public AbstractActionRequiredView {
public:
    FacebookConnectionRequiredView(FacebookModel& facebook, NetworkState& network, FBConnectRewardModel& reward);

protected:
    void buttonHandler() override;

private:
    void connect();

    FacebookModel& _facebook;
    NetworkState& _network;
};
