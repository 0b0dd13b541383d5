#pragma once

#include "view/popups/AbstractPopup.h"

class SkeletonAnimationWrapper;
class UITextField;

// Cheers the player for a moment when he has reached the level's goal, and then asks to be deleted.
class GameMainGoalCompletedPopup : public AbstractPopup {
public:
    GameMainGoalCompletedPopup();

    void open(Callback<> onShown) override;
    void close(Callback<> onClosed) override;

private:
    void animation_completeHandler();

    std::shared_ptr<SkeletonAnimationWrapper> _animation;
    std::shared_ptr<UITextField> _text;
};
