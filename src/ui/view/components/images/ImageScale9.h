#pragma once

#include "view/components/UIElement.h"

#include <array>

class Image;
class Texture;

// A panel whose corners keep their size, while its edges are stretched along and its middle both ways.
class AbstractImageScale9 : public UIElement {
public:
    void draw() override;

protected:
    // In rows, from the top left corner to the bottom right one. Later ones cover earlier ones.
    using Pieces = std::array<std::shared_ptr<Image>, 9>;
    void setPieces(Pieces pieces);

private:
    Pieces _pieces;
};

class ImageScale9 : public AbstractImageScale9 {
public:
    // The part of the texture that is stretched both ways.
    ImageScale9(std::shared_ptr<Texture> texture, const Rectangle& center);
};

// A frame that is the same on all sides, made of one corner. Right of and below the corner follow a strip that is
// stretched, and a margin as wide that is not shown.
class ImageScale9EdgeTexture : public AbstractImageScale9 {
public:
    explicit ImageScale9EdgeTexture(std::shared_ptr<Texture> texture, double strip = 2);
};
