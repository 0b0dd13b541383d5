#pragma once

#include "view/tutorials/TutorialStepHoleView.h"

class GameModel;

// Lets the player take a pair through the hole, which ends the step.
class TutorialStepViewGameField : public TutorialStepHoleView {
public:
    TutorialStepViewGameField(const TutorialStepData& data, GameModel& game);

protected:
    void interactWithObject(const Touch& touch) override;
};
