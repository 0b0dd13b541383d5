/*
 * Adds the frozen state to the common booster rules: the button is selected while the limit is
 * frozen, and can't be used in a level without one.
 */
#include "view/game/boosters/ConstraintFreezeBoosterController.h"

#include "model/game/GameModel.h"
#include "view/components/buttons/InventoryItemButton.h"

ConstraintFreezeBoosterController::ConstraintFreezeBoosterController(
    const GameViewModels& models, InventoryItemButton& button)
    : BoosterController(models, button) {
    models.game.constraint().frozenStateChangedDelegate.addFunction<&ConstraintFreezeBoosterController::updateButton>(
        this);
}

// Under the ice the button keeps its colours, but can't be tapped.
void ConstraintFreezeBoosterController::updateButton() {
    const bool frozen = _models.game.constraint().frozen();
    // Frozen comes first, because canBeUsed() may be false meanwhile, for instance while the item
    // queue is busy. Touches are turned off separately.
    _button.setEnabled(frozen || canBeUsed());
    _button.setTouchable(!frozen);
    if (_button.selected() != frozen) {
        _button.setSelected(frozen);
    }
}

bool ConstraintFreezeBoosterController::canBeUsed() const {
    return BoosterController::canBeUsed() && _models.game.constraint().constraintType() != LevelConstraintType::NONE;
}
