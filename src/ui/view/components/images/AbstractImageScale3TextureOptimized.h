#pragma once

#include "view/components/UIElement.h"

class Image;
class Texture;

// A bar that is the same at both ends, made of its left one.
class AbstractImageScale3TextureOptimized : public UIElement {
public:
    void draw() override;

protected:
    // What of the textures is shown.
    AbstractImageScale3TextureOptimized(
        const Texture& end, const Rectangle& endRegion, const Texture& fill, const Rectangle& fillRegion);

private:
    std::shared_ptr<Image> _centerPiece;
    std::shared_ptr<Image> _leftPiece;
    std::shared_ptr<Image> _rightPiece;
};
