#pragma once

#include "util/delegate/Delegate.h"

#include <vector>

// The screen as the views need it: which textures fit it, and which way it is turned.
class StageHelper {
public:
    // Tells which sizes of textures there are, in ascending order. The one closest to the screen's shorter side
    // serves for as long as the game runs.
    static void init(const std::vector<int>& availableTexturesSizes);

    static int texturesSize();
    static double scaleFactor(); // pixels of a texture for each unit of the stage

    static double aspectRatio(); // width to height
    static bool isOrientationPortrait(); // a square one too

    // True when the screen has just become portrait, false when landscape.
    static Delegate<bool>& orientationChangedDelegate();
};
