#pragma once

#include "view/components/UIElement.h"

class GameModel;
class Image;
class SkeletonAnimationWrapper;
class UITextField;

// Announces the goal of each layout, for a moment, when its play begins: a tutorial about the board speaks first. Taps
// go through it to the tiles.
class GameHudPhaseBannerPanel : public UIElement {
public:
    explicit GameHudPhaseBannerPanel(GameModel& gameModel);

private:
    void gameModel_layoutPresentedHandler() { _isDue = true; }
    void state_changedHandler();

    void announceGoal();
    void playText();
    void playIcon();

    GameModel& _gameModel;
    std::shared_ptr<SkeletonAnimationWrapper> _banner;
    std::shared_ptr<UITextField> _text;
    std::shared_ptr<Image> _icon;
    bool _isDue = false;
};
