#pragma once

#include "view/components/buttons/StyleButton.h"

class FBConnectRewardModel;

// Leads to the social network, and promises coins until the player has got them.
class FacebookConnectButton : public StyleButton {
public:
    explicit FacebookConnectButton(FBConnectRewardModel& reward);

    // The promise goes when it was kept.
    void updateBadge();

private:
    FBConnectRewardModel& _reward;
    std::shared_ptr<UIElement> _badge;
};
