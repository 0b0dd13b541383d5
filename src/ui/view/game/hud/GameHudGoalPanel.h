#pragma once

#include "view/components/UIElement.h"

class GameModel;
class AbstractGoal;
class Image;
class UITextField;

// What the present layout asks for, and how far the player has come, in the top right corner.
class GameHudGoalPanel : public UIElement {
public:
    explicit GameHudGoalPanel(GameModel& gameModel);

private:
    void updateGoal();
    void goal_progressChangedHandler();

    void changeIcon();

    GameModel& _gameModel;
    AbstractGoal* _goal = nullptr;
    std::shared_ptr<UITextField> _progress;
    std::shared_ptr<Image> _icon;
};
