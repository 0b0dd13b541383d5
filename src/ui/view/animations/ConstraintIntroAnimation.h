#pragma once

#include "model/levels/LevelConstraintType.h"
#include "runtime/Callback.h"
#include "view/components/UIElement.h"

class Image;

// The icon of the level's limit shows up in the middle of the screen and flies into its corner of the HUD.
class ConstraintIntroAnimation : public UIElement {
public:
    static void play(LevelConstraintType type, Callback<> onDone);

    ConstraintIntroAnimation(LevelConstraintType type, Callback<> onDone);

    // The window may turn on the way.
    void draw() override;

    // 1 in the middle, 0 in the HUD.
    double wayLeft() const { return _wayLeft; }
    void setWayLeft(double wayLeft);

private:
    void flyToHud();
    void land();

    std::shared_ptr<Image> _icon;
    Callback<> _onDone;
    double _wayLeft = 1;
};
