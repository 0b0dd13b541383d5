#pragma once

#include "view/components/UIElement.h"

class MapCloud;

// The clouds over an area that the player hasn't reached.
class AreaLockView : public UIElement {
public:
    AreaLockView() { setTouchable(false); }

    // A dense cover hides the area, a light one lets it be guessed. One that is there already stays.
    void closeWithClouds(bool dense);
    // They part to both sides and are gone.
    void openClouds();

private:
    std::vector<std::shared_ptr<MapCloud>> _clouds; // none while they part
    bool _dense = false;
};
