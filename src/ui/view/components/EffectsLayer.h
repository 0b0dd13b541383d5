#pragma once

#include "view/components/UIElement.h"

// The topmost layer of the game, for what flies over everything else. The root view adds it.
class EffectsLayer : public UIElement {
public:
    static const std::shared_ptr<EffectsLayer>& getInstance();

    void reset() { removeChildren(); }
};
