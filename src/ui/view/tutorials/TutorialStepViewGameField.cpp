#include "view/tutorials/TutorialStepViewGameField.h"

#include "display/TouchEvent.h"
#include "model/game/GameModel.h"
#include "view/game/TileView.h"

TutorialStepViewGameField::TutorialStepViewGameField(const TutorialStepData& data, GameModel& game)
    : TutorialStepHoleView(data) {
    game.tilePairSolvedDelegate.addFunction<&TutorialStepViewGameField::closeCurrentStep>(this);
}

// As often as the player likes, but only on free tiles: blocked ones would shake under the rabbit's words.
void TutorialStepViewGameField::interactWithObject(const Touch& touch) {
    DisplayObject* const field = findTarget();
    DisplayObject* const tapped = field ? field->hitTest(touch.position(*field)) : nullptr;
    const auto* view = tapped ? dynamic_cast<const TileView*>(tapped->parent()) : nullptr;
    if (view && view->tileModel().solvable()) {
        TouchEvent event({Touch(0, TouchPhase::ENDED, touch.position(), *tapped)});
        setTouchable(false); // the board asks whether it is what was touched
        event.tell({std::static_pointer_cast<DisplayObject>(field->shared_from_this())});
        setTouchable(true);
    }
}
