#include "view/components/images/ImageSimple.h"

#include "display/Image.h"
#include "display/Texture.h"
#include "runtime/Numbers.h"

ImageSimple::ImageSimple(std::shared_ptr<Texture> texture, bool noSmoothing)
    : _body(create<Image>(std::move(texture))) {
    _body->setSmooth(!noSmoothing);
    addChild(_body);
    setWidth(_body->width());
    setHeight(_body->height());
}

void ImageSimple::draw() {
    UIElement::draw();
    _body->setWidth(width());
    _body->setHeight(height());
}

ScaleToFillImage::ScaleToFillImage(std::shared_ptr<Texture> texture) {
    if (texture) {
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
    const bool wider = _aspectRatio > width() / height();
    const double imageWidth = wider ? height() * _aspectRatio : width();
    const double imageHeight = wider ? height() : width() / _aspectRatio;
    _image->setWidth(imageWidth);
    _image->setHeight(imageHeight);
    _image->setX(half(width() - imageWidth));
    _image->setY(half(height() - imageHeight));
}
