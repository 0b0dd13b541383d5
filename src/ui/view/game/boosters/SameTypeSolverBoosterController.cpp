#include "view/game/boosters/SameTypeSolverBoosterController.h"

#include "controller/game/items/InventoryItemConsumptionController.h"
#include "model/game/GameModel.h"
#include "view/components/buttons/InventoryItemButton.h"

SameTypeSolverBoosterController::SameTypeSolverBoosterController(
    const GameViewModels& models, InventoryItemButton& button)
    : BoosterController(models, button) {
    button.selectionDelegate.addFunction<&SameTypeSolverBoosterController::button_selectionChangedHandler>(this);
    models.game.tileSelectionModeChangedDelegate
        .addFunction<&SameTypeSolverBoosterController::game_tileSelectionModeChangedHandler>(this);
}

void SameTypeSolverBoosterController::updateButton() {
    BoosterController::updateButton();
    if (!_models.itemQueue.inProgress()) { // else a tapped wand is only on its way into the hand
        updateSelection();
    }
}

void SameTypeSolverBoosterController::updateSelection() {
    const bool inHand = _models.game.tileSelectionMode();
    if (_button.selected() != inHand) {
        _button.setSelected(inHand);
    }
}

bool SameTypeSolverBoosterController::canBeUsed() const {
    return !_levelComplete && (_models.game.tileSelectionMode() || !_models.itemQueue.inProgress());
}

void SameTypeSolverBoosterController::game_tileSelectionModeChangedHandler() {
    updateSelection();
    if (!_models.game.tileSelectionMode()) {
        boosterAppliedDelegate.call();
    }
}

void SameTypeSolverBoosterController::button_selectionChangedHandler() {
    if (_button.selected()) {
        applyBooster();
    } else if (isOnlyWayOn()) {
        _button.setSelected(true);
    } else {
        _models.game.setTileSelectionMode(false);
    }
}

bool SameTypeSolverBoosterController::isOnlyWayOn() const {
    return _models.game.tileSelectionMode() && _models.game.currentLayout().getSolvablePairs().empty();
}
