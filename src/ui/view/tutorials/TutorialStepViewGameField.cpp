#include "view/tutorials/TutorialStepViewGameField.h"

#include "display/TouchEvent.h"
#include "model/game/GameModel.h"

TutorialStepViewGameField::TutorialStepViewGameField(const TutorialStepData& data, GameModel& game)
    : TutorialStepHoleView(data) {
    game.tilePairSolvedDelegate.addFunction<&TutorialStepViewGameField::closeCurrentStep>(this);
}

// As often as the player likes.
void TutorialStepViewGameField::interactWithObject(const Touch& touch) {
    DisplayObject* const field = findTarget();
    DisplayObject* const tapped = field ? field->hitTest(touch.position(*field)) : nullptr;
    if (tapped) {
        TouchEvent event({Touch(0, TouchPhase::ENDED, touch.position(), *tapped)});
        setTouchable(false); // the board asks whether it is what was touched
        event.tell({std::static_pointer_cast<DisplayObject>(field->shared_from_this())});
        setTouchable(true);
    }
}
