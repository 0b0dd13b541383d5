/*
 * Chooses the view class by the type of a step and hands the step's data to it. The board's step
 * also gets the running game and is refused without one.
 */
#include "view/tutorials/createTutorialStepView.h"

#include "util/ErrorFactory.h"
#include "view/tutorials/TutorialStepAnimationView.h"
#include "view/tutorials/TutorialStepPopupView.h"
#include "view/tutorials/TutorialStepViewBoosterPopup.h"
#include "view/tutorials/TutorialStepViewEmpty.h"
#include "view/tutorials/TutorialStepViewGameField.h"
#include "view/tutorials/TutorialStepViewLevelGoals.h"

std::shared_ptr<AbstractTutorialStepView> createTutorialStepView(const TutorialStepData& data, GameModel* game) {
    switch (data.type) {
    case TutorialStepType::EMPTY:
        return create<TutorialStepViewEmpty>(data);
    case TutorialStepType::GAME_FIELD:
        // The game may be null for the other types, but this view takes a reference, so null has
        // to be stopped before it is dereferenced.
        if (!game) {
            ErrorFactory::throwArgumentMissingError("createTutorialStepView", "game", "gameField");
        }
        return create<TutorialStepViewGameField>(data, *game);
    case TutorialStepType::HOLE:
        return create<TutorialStepHoleView>(data);
    case TutorialStepType::ANIMATION:
        return create<TutorialStepAnimationView>(data);
    case TutorialStepType::POPUP:
        return create<TutorialStepPopupView>(data);
    case TutorialStepType::LEVEL_GOALS:
        return create<TutorialStepViewLevelGoals>(data);
    case TutorialStepType::BOOSTER_BUTTON:
        return create<TutorialStepViewBoosterButton>(data);
    case TutorialStepType::BOOSTER_POPUP:
        return create<TutorialStepViewBoosterPopup>(data);
    }
    // Reached only by a type without a case above. TutorialView uses the result without asking for
    // null, so a new type needs its case here.
    return nullptr;
}
