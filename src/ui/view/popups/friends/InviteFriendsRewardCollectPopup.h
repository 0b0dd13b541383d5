#pragma once

#include "model/inventory/RewardVO.h"
#include "view/popups/AbstractStylePopup.h"

class InventoryModel;
struct FriendsRewardModel;

// Gives the player a reward for inviting friends, whichever button he leaves by.
class InviteFriendsRewardCollectPopup : public AbstractStylePopup {
public:
    InviteFriendsRewardCollectPopup(FriendsRewardModel& rewards, InventoryModel& inventory);

    void open(Callback<> onShown) override;

protected:
    void internalOkButtonHandler() override { getPrize(); }
    void internalCloseButtonHandler() override { getPrize(); }

private:
    void showReward();
    void getPrize();

    FriendsRewardModel& _rewards;
    InventoryModel& _inventory;
    std::optional<RewardVO> _reward; // settled when the popup first opens: others may come before it
};
