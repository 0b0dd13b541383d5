#pragma once

#include "view/game/boosters/BoosterController.h"

// The magic wand stays in the player's hand until he taps a tile, or puts it away. It is paid when it acts.
class SameTypeSolverBoosterController : public BoosterController {
public:
    SameTypeSolverBoosterController(const GameViewModels& models, InventoryItemButton& button);

    void updateButton() override;

protected:
    bool canBeUsed() const override;

private:
    void updateSelection();
    void game_tileSelectionModeChangedHandler();
    void button_selectionChangedHandler();
    bool isOnlyWayOn() const;
};
