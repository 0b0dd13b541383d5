#include "view/game/boosters/ConstraintFreezeBoosterController.h"

#include "model/game/GameModel.h"
#include "view/components/buttons/InventoryItemButton.h"

ConstraintFreezeBoosterController::ConstraintFreezeBoosterController(
    const GameViewModels& models, InventoryItemButton& button)
    : BoosterController(models, button) {
    models.game.constraint().frozenStateChangedDelegate.addFunction<&ConstraintFreezeBoosterController::updateButton>(
        this);
}

void ConstraintFreezeBoosterController::updateButton() {
    BoosterController::updateButton();
    const bool frozen = _models.game.constraint().frozen();
    if (_button.selected() != frozen) {
        _button.setSelected(frozen);
    }
}

bool ConstraintFreezeBoosterController::canBeUsed() const {
    const AbstractConstraintModel& constraint = _models.game.constraint();
    return BoosterController::canBeUsed() && !constraint.frozen() &&
           constraint.constraintType() != LevelConstraintType::NONE;
}
