#pragma once

#include "util/delegate/Delegate.h"
#include "view/components/UIElement.h"

class AbstractTutorialStepView;
class GameModel;
struct TutorialModel;

// Plays a tutorial, one step after the other.
class TutorialView : public UIElement {
public:
    TutorialView(const TutorialModel& tutorial, GameModel* game) : _tutorial(tutorial), _game(game) {}

    Delegate<> closeDelegate; // the last step is over
    Delegate<> targetLostDelegate; // a step can't be done any more

    void showFirstStep();
    void draw() override;

private:
    void showStep();
    void step_closeHandler();
    void finish();

    const TutorialModel& _tutorial;
    GameModel* _game;
    std::size_t _currentStepIndex = 0;
    std::shared_ptr<AbstractTutorialStepView> _currentStepView;
};
