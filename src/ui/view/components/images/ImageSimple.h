#pragma once

#include "view/components/UIElement.h"

class Image;
class Texture;

// A picture that is stretched to the element's size, at first its own.
class ImageSimple : public UIElement {
public:
    explicit ImageSimple(std::shared_ptr<Texture> texture, bool noSmoothing = false);

    void draw() override;

private:
    std::shared_ptr<Image> _body;
};
