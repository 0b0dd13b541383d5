#pragma once

#include "view/components/UIElement.h"

// One of the screens between which the player goes: menu, map, game. What stands around its content comes last, and
// leaves first.
class ScreenView : public UIElement {
public:
    // At once, when there is no animation.
    virtual void hideHud(bool /*animated*/, const Callback<>& onDone = {}) { onDone(); }
    virtual void showHud(const Callback<>& onDone) { onDone(); }
};
