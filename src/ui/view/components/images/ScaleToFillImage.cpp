/*
 * Scales a picture to cover the element without distorting it. The constructor keeps the
 * proportions, and each draw works out size and place from them anew.
 */
#include "view/components/images/ScaleToFillImage.h"

#include "display/Image.h"
#include "display/Texture.h"
#include "runtime/Numbers.h"

ScaleToFillImage::ScaleToFillImage(std::shared_ptr<Texture> texture) {
    if (texture) {
        // Must be read before the texture is moved into the image.
        _aspectRatio = texture->width() / texture->height();
        _image = create<Image>(std::move(texture));
        addChild(_image);
    }
}

void ScaleToFillImage::draw() {
    UIElement::draw();
    if (!_image) {
        return;
    }
    // A wider picture takes the element's height and sticks out at the sides. With a ratio of 2 in
    // a 100 by 100 element it becomes 200 by 100 and starts at x -50.
    const bool wider = _aspectRatio > width() / height();
    const double imageWidth = wider ? height() * _aspectRatio : width();
    const double imageHeight = wider ? height() : width() / _aspectRatio;
    _image->setWidth(imageWidth);
    _image->setHeight(imageHeight);
    _image->setPosition(half(width() - imageWidth), half(height() - imageHeight));
}
