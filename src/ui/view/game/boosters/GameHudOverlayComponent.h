#pragma once

#include "view/components/UIElement.h"

class Armature;
class GameModel;
class SkeletonAnimationWrapper;

// What covers the whole background while the magic wand waits for its tile, or while the limit is frozen. It lies
// between the background and the tiles, and is as large as the screen.
class GameHudOverlayComponent : public UIElement {
public:
    // The model outlives the component.
    explicit GameHudOverlayComponent(GameModel& gameModel);

    void draw() override;

private:
    enum class Overlay { NONE, MAGIC_WAND, FREEZE };

    void updateOverlay();
    void show(std::shared_ptr<Armature> frame, std::shared_ptr<Armature> motes);
    void hide();

    GameModel& _gameModel;
    Overlay _overlay = Overlay::NONE;
    std::shared_ptr<SkeletonAnimationWrapper> _frame;
    std::shared_ptr<SkeletonAnimationWrapper> _motes;
};
