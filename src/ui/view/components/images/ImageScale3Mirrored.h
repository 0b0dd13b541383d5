#pragma once

#include "view/components/UIElement.h"

class Image;
class Texture;

// A bar that is the same at both ends, made of its left one.
class AbstractImageScale3Mirrored : public UIElement {
public:
    void draw() override;

protected:
    // What of the textures is shown.
    AbstractImageScale3Mirrored(
        const Texture& end, const Rectangle& endRegion, const Texture& fill, const Rectangle& fillRegion);

private:
    std::shared_ptr<Image> _centerPiece;
    std::shared_ptr<Image> _leftPiece;
    std::shared_ptr<Image> _rightPiece;
};

// Right of the end follow a strip that is stretched, and a margin as wide that is not shown. Two strips at the
// bottom are not shown either, though they count in the height.
class ImageScale3HorizontalEdgeTexture : public AbstractImageScale3Mirrored {
public:
    explicit ImageScale3HorizontalEdgeTexture(std::shared_ptr<Texture> texture, double strip = 2);
};

// The middle has a texture of its own. Where the two meet, so much of them is trimmed.
class ImageScale3HorizontalEdgeFillTexture : public AbstractImageScale3Mirrored {
public:
    ImageScale3HorizontalEdgeFillTexture(
        std::shared_ptr<Texture> edgeTexture, std::shared_ptr<Texture> fillTexture, double trim = 2);
};
