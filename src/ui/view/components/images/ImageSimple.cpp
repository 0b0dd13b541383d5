/*
 * Wraps one image in an element, which starts at the image's size and passes any later size on
 * when drawn.
 */
#include "view/components/images/ImageSimple.h"

#include "display/Image.h"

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
