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
