#include "display/TextField.h"

#include "display/BitmapFont.h"
#include "display/Renderer.h"
#include "display/Texture.h"

TextField::TextField(double width, double height, std::string text)
    : _text(std::move(text)), _width(width), _height(height) {}

void TextField::setText(std::string text) {
    _laidOut = _laidOut && text == _text;
    _text = std::move(text);
}

void TextField::setFont(std::shared_ptr<const BitmapFont> font, double size) {
    _laidOut = _laidOut && font == _font && size == _fontSize;
    _font = std::move(font);
    _fontSize = size;
}

void TextField::setSystemFont(double size, bool) { setFont(nullptr, size); }

void TextField::setHorizontalAlign(HorizontalAlign align) {
    _laidOut = _laidOut && align == _horizontalAlign;
    _horizontalAlign = align;
}

void TextField::setVerticalAlign(VerticalAlign align) {
    _laidOut = _laidOut && align == _verticalAlign;
    _verticalAlign = align;
}

void TextField::setShrinkToFit(bool shrink) {
    _laidOut = _laidOut && shrink == _shrinkToFit;
    _shrinkToFit = shrink;
}

void TextField::setAutoHeight(bool autoHeight) {
    _laidOut = _laidOut && autoHeight == _autoHeight;
    _autoHeight = autoHeight;
}

void TextField::setWidth(double width) {
    _laidOut = _laidOut && width == _width;
    _width = width;
}

double TextField::height() const {
    layOut();
    return _height;
}

void TextField::setHeight(double height) {
    _laidOut = _laidOut && height == _height;
    _height = height;
}

Rectangle TextField::textBounds() const {
    layOut();
    return {};
}

Rectangle TextField::boundsAfter(const Matrix& transform) const {
    return transform.apply(Rectangle{0, 0, _width, height()});
}

DisplayObject* TextField::hitTest(Point point) {
    return Rectangle{0, 0, _width, height()}.contains(point) ? this : nullptr;
}

void TextField::render(Renderer&, const Matrix&, double) const {}

void TextField::layOut() const { _laidOut = true; }
