#pragma once

#include "view/components/images/AbstractImageScale9.h"

// A frame that is the same on all sides, made of one corner. Right of and below the corner follow a strip that is
// stretched, and a margin as wide that is not shown.
class ImageScale9EdgeTexture : public AbstractImageScale9 {
public:
    explicit ImageScale9EdgeTexture(std::shared_ptr<Texture> texture, double strip = 2);
};
