#pragma once

#include "runtime/Disposable.h"
#include "util/delegate/Delegate.h"
#include "view/game/GameViewModels.h"

class InventoryItemButton;

// Stands behind one button of the boosters bar: decides when it can be tapped, and lets its booster act.
class BoosterController : public Disposable {
public:
    // The button outlives the controller.
    BoosterController(const GameViewModels& models, InventoryItemButton& button);

    Delegate<> boosterAppliedDelegate; // it has acted

    // From the end of the level on until it is played again.
    void setLevelComplete(bool complete);

    virtual void updateButton();

protected:
    virtual bool canBeUsed() const;
    virtual void applyBooster();

    const GameViewModels _models;
    InventoryItemButton& _button;
    bool _levelComplete = false;

private:
    void button_triggeredHandler();
    void button_paymentStartedHandler();
    void button_paymentFinishedHandler();
};
