#pragma once

#include <vector>

// Which textures fit the screen.
class StageHelper {
public:
    // Tells which sizes of textures there are, in ascending order. The one closest to the screen's shorter side
    // serves for as long as the game runs.
    static void init(const std::vector<int>& availableTexturesSizes);

    static int texturesSize();
    static double scaleFactor(); // pixels of a texture for each unit of the stage
};
