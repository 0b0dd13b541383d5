#pragma once

#include "view/components/UIElement.h"

class Image;
class Texture;

// A picture that covers the element, centred. What is too much of it sticks out.
class ScaleToFillImage : public UIElement {
public:
    // Without a texture it shows nothing.
    explicit ScaleToFillImage(std::shared_ptr<Texture> texture);

    void draw() override;

private:
    std::shared_ptr<Image> _image;
    double _aspectRatio = 1;
};
