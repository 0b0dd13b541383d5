#pragma once

#include "view/components/UIElement.h"

class GameModel;

// A whirl above the tiles whenever they are dealt anew. It is as large as the screen, and lies between the board and
// the HUD.
class BoosterEffectsComponent : public UIElement {
public:
    // The model outlives the component.
    explicit BoosterEffectsComponent(GameModel& gameModel);

    void draw() override;

private:
    void gameModel_reshuffledHandler();
};
