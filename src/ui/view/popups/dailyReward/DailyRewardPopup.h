#pragma once

#include "model/inventory/RewardVO.h"
#include "view/popups/AbstractWideTitleAndButtonsPopup.h"

class DailyRewardPopupChest;

// Shows what the player has won today, in whichever of three chests he opens.
class DailyRewardPopup : public AbstractWideTitleAndButtonsPopup {
public:
    // The others may hold any of the possible rewards.
    DailyRewardPopup(const RewardVO& reward, std::vector<RewardVO> possibleRewards);

    void open(Callback<> onShown) override;

private:
    void openChest(std::size_t index);
    void getButton_triggeredHandler();

    RewardVO _reward;
    std::vector<RewardVO> _notWonRewards;
    std::vector<std::shared_ptr<DailyRewardPopupChest>> _chests;
    std::optional<std::size_t> _openedChest;
    std::shared_ptr<UITextField> _description;
    std::shared_ptr<StyleButton> _getButton;
};
