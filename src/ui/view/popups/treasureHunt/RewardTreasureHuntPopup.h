#pragma once

#include "model/treasureHunt/TreasureHuntConfig.h"
#include "view/popups/treasureHunt/AbstractTreasureHuntPopup.h"

class NumberComponent;
class SkeletonAnimationWrapper;

// A treasure that the player has reached, and what he got for it.
class RewardTreasureHuntPopup : public AbstractTreasureHuntPopup {
public:
    explicit RewardTreasureHuntPopup(const TreasureHuntReward& reward);

protected:
    void onShowComplete() override;

private:
    std::shared_ptr<SkeletonAnimationWrapper> addChest(const std::string& animation);
    void chest_openedHandler();

    TreasureHuntReward _reward;
    std::shared_ptr<SkeletonAnimationWrapper> _chest;
    std::shared_ptr<NumberComponent> _coins;
};
