#pragma once

#include "view/components/UIElement.h"

class GameEndModel;
class LevelModel;

// What a level asks for: points for the first star, and its own goal.
class PopupGoalsList : public UIElement {
public:
    // With the result of a game each line tells whether it was reached.
    explicit PopupGoalsList(const LevelModel& level, const GameEndModel* result = nullptr);

    void draw() override;
};
