#pragma once

#include "view/components/images/AbstractImageScale3TextureOptimized.h"

// The middle has a texture of its own. Where the two meet, so much of them is trimmed.
class ImageScale3HorizontalEdgeFillTexture : public AbstractImageScale3TextureOptimized {
public:
    ImageScale3HorizontalEdgeFillTexture(
        std::shared_ptr<Texture> edgeTexture, std::shared_ptr<Texture> fillTexture, double trim = 2);
};
