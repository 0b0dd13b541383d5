#pragma once

#include "view/components/social/AbstractActionRequiredView.h"

class FacebookModel;
class FBConnectRewardModel;
class NetworkState;

// For a player who isn't connected to the social network.
class FacebookConnectionRequiredView : public AbstractActionRequiredView {
public:
    FacebookConnectionRequiredView(FacebookModel& facebook, NetworkState& network, FBConnectRewardModel& reward);

    bool isRequired() const override;

protected:
    void buttonHandler() override;

private:
    FacebookModel& _facebook;
    NetworkState& _network;
};
