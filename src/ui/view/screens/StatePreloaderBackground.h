#pragma once

#include "view/components/UIElement.h"

class Quad;

// A blue that glows in the middle: what is seen before any picture has loaded.
class StatePreloaderBackground : public UIElement {
public:
    StatePreloaderBackground();

    void draw() override;

private:
    std::shared_ptr<Quad> _upperHalf;
    std::shared_ptr<Quad> _lowerHalf;
};
