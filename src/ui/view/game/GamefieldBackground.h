#pragma once

#include "view/components/images/ScaleToFillImage.h"

class ImageSimple;

// The area behind the board, darker towards the edges.
class GamefieldBackground : public ScaleToFillImage {
public:
    GamefieldBackground();

    void draw() override;

private:
    std::shared_ptr<ImageSimple> _vignette;
};
