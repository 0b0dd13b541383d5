#pragma once

#include "view/components/UIElement.h"

// Draws itself anew when the screen turns.
class UIElementWithOrientation : public UIElement {
public:
    UIElementWithOrientation();

    // No longer follows the screen.
    void setPortraitMode(bool portraitMode);

protected:
    bool portraitMode() const { return _portraitMode; }

private:
    void orientation_changedHandler(bool portrait);

    bool _portraitMode;
};
