#pragma once

#include "view/components/images/AbstractImageScale3TextureOptimized.h"

// Right of the end follow a strip that is stretched, and a margin as wide that is not shown. Two strips at the
// bottom are not shown either, though they count in the height.
class ImageScale3HorizontalEdgeTexture : public AbstractImageScale3TextureOptimized {
public:
    explicit ImageScale3HorizontalEdgeTexture(std::shared_ptr<Texture> texture, double strip = 2);
};
