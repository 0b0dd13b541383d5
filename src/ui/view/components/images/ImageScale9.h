#pragma once

#include "view/components/images/AbstractImageScale9.h"

class ImageScale9 : public AbstractImageScale9 {
public:
    // The part of the texture that is stretched both ways.
    ImageScale9(std::shared_ptr<Texture> texture, const Rectangle& center);
};
