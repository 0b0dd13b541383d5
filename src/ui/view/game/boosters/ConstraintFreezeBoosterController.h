#pragma once

#include "view/game/boosters/BoosterController.h"

// The freeze shows for how long it lasts, and needs a limit that it can freeze.
class ConstraintFreezeBoosterController : public BoosterController {
public:
    ConstraintFreezeBoosterController(const GameViewModels& models, InventoryItemButton& button);

    void updateButton() override;

protected:
    bool canBeUsed() const override;
};
