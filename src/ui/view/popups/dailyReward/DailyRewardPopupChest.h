#pragma once

#include "view/components/buttons/Button.h"

class SkeletonAnimationWrapper;
struct RewardVO;

// A closed chest, until it shows what it holds.
class DailyRewardPopupChest : public Button {
public:
    static constexpr double SIZE = 400;

    DailyRewardPopupChest();

    // It stays open with what the player has won. One that he hasn't won closes again.
    void openWithPrize(const RewardVO& reward, bool win);
    // Steps back behind the chosen one.
    void setNotWonState();

private:
    explicit DailyRewardPopupChest(std::shared_ptr<UIElement> content);

    std::shared_ptr<UIElement> _content;
    std::shared_ptr<SkeletonAnimationWrapper> _chest;
};
