/*
 * Ties one booster button to the running game. The lock is set once, at construction, while the
 * enabled state is worked out again when tile selection mode, the item queue or the end of the
 * level changes. A tap records the use, hands the item to the queue and consumes it; the queue's
 * callback raises boosterAppliedDelegate. Subclasses change the rules by overriding the virtual
 * methods.
 */
#include "view/game/boosters/BoosterController.h"

#include "config/game/GameConfig.h"
#include "controller/game/items/InventoryItemConsumptionController.h"
#include "model/game/GameModel.h"
#include "model/inventory/IInventoryItemModel.h"
#include "model/levels/LevelDefinition.h"
#include "model/levels/LevelId.h"
#include "view/components/buttons/InventoryItemButton.h"

BoosterController::BoosterController(const GameViewModels& models, InventoryItemButton& button)
    : _models(models), _button(button) {
    const InventoryItemLocksConfig& locks = models.config.inventoryItemsLocks;
    const InventoryItemType type = button.inventoryItem().itemType();
    button.setLocked(
        locks.isLocked(type, models.level.id->levelGlobalIndex(), models.maxPlayerLevel.levelGlobalIndex()));
    // A booster without a minimum level passes 0.
    button.setLockedLevel(locks.getMinLevelIndex(type).value_or(0));
    button.triggeredSignal().addFunction<&BoosterController::button_triggeredHandler>(this);
    button.paymentProcessStartDelegate.addFunction<&BoosterController::button_paymentStartedHandler>(this);
    button.paymentProcessFinishDelegate.addFunction<&BoosterController::button_paymentFinishedHandler>(this);
    // The method is virtual, so these signals reach a subclass's own updateButton too.
    models.game.tileSelectionModeChangedDelegate.addFunction<&BoosterController::updateButton>(this);
    models.itemQueue.stateChangedDelegate.addFunction<&BoosterController::updateButton>(this);
}

void BoosterController::setLevelComplete(bool complete) {
    _levelComplete = complete;
    updateButton();
}

void BoosterController::updateButton() { _button.setEnabled(canBeUsed()); }

bool BoosterController::canBeUsed() const {
    return !_levelComplete && !_models.itemQueue.inProgress() && !_models.game.tileSelectionMode();
}

void BoosterController::applyBooster() {
    // The queue outlives the screen, so the callback is tied to this controller's lifetime: it
    // captures this.
    _models.itemQueue.applyItem(
        _button.inventoryItem().itemType(), Callback<>(lifetime(), [this] { boosterAppliedDelegate.call(); }));
}

void BoosterController::button_triggeredHandler() {
    // A payment pauses the game, and a tap during the pause neither counts as a use nor consumes
    // anything.
    if (_models.game.stateModel().gameState() == GameStateType::PAUSED) {
        return;
    }
    _models.game.boostersUsageModel().boosterUsed(_button.inventoryItem().itemType());
    applyBooster();
    _button.inventoryItem().consume();
}

// What is bought is not used yet: the player taps again.
void BoosterController::button_paymentStartedHandler() {
    _models.game.stateModel().setGameState(GameStateType::PAUSED);
}

void BoosterController::button_paymentFinishedHandler() {
    // The handler is given no outcome, so the game runs on whether or not something was bought.
    _models.game.stateModel().setGameState(GameStateType::RUNNING);
}
