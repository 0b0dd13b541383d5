#pragma once

#include "view/components/UIElement.h"

// The topmost layer of the game, for what flies over everything else. The root view adds it.
class EffectsLayer : public UIElement {
public:
    static const std::shared_ptr<EffectsLayer>& getInstance();

    // Something that always covers the whole layer.
    void addCover(std::shared_ptr<UIElement> cover);

    void reset() { removeChildren(); }

    void draw() override;

private:
    std::vector<std::weak_ptr<UIElement>> _covers;
};
