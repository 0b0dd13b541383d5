#pragma once

#include "model/levels/LevelConstraintType.h"
#include "runtime/Callback.h"

// The icon of the level's limit shows up in the middle of the screen and flies into its corner of the HUD.
class ConstraintIntroAnimation {
public:
    static void play(LevelConstraintType type, Callback<> onDone);
};
