#pragma once

#include "view/components/UIElement.h"

class GameModel;
class SkeletonAnimationWrapper;

// What covers the whole background while the magic wand waits for its tile, or while the limit is frozen. It lies
// between the background and the tiles, and is as large as the screen.
class GameHudOverlayComponent : public UIElement {
public:
    // The model outlives the component.
    explicit GameHudOverlayComponent(GameModel& gameModel);
    ~GameHudOverlayComponent() override;

    void draw() override;
};
