#include "view/components/UIElement.h"

#include "display/Quad.h"
#include "display/TextField.h"
#include "runtime/Numbers.h"

#include <algorithm>
#include <cmath>

void UIElement::setX(double x) { Container::setX(_positionRounding ? toInt32(x) : x); }

void UIElement::setY(double y) { Container::setY(_positionRounding ? toInt32(y) : y); }

void UIElement::setWidth(double width) { _width = clampSize(width); }

void UIElement::setHeight(double height) { _height = clampSize(height); }

void UIElement::setSize(double width, double height) {
    setWidth(width);
    setHeight(height);
    draw();
}

void UIElement::setRect(const Rectangle& rect) {
    setPosition(rect.x, rect.y);
    setSize(rect.width, rect.height);
}

int UIElement::widthWithScale() const { return toInt32(std::abs(width() * scaleX())); }

int UIElement::heightWithScale() const { return toInt32(std::abs(height() * scaleY())); }

void UIElement::fitTo(double width, double height, double minScale, double maxScale) {
    setScale(std::max(minScale, std::min({width / this->width(), height / this->height(), maxScale})));
}

void UIElement::draw() {
    if (_layout) {
        _layout->position(*this);
    }
    if (_outline) {
        _outline->setWidth(width());
        _outline->setHeight(height());
    }
    if (_outlineText) {
        _outlineText->setWidth(width());
        _outlineText->setHeight(height());
    }
}

void UIElement::drawOutline(std::uint32_t color, double alpha) {
    if (!_outline) {
        _outline = create<Quad>(width(), height(), color);
        addChildAt(_outline, 0);
    }
    _outline->setColor(color);
    _outline->setAlpha(alpha);
    draw();
}

void UIElement::drawText(const std::string& text, double size, std::uint32_t color) {
    if (!_outlineText) {
        _outlineText = create<TextField>(width(), height());
    }
    _outlineText->setText(text);
    _outlineText->setSystemFont(size, true);
    _outlineText->setColor(color);
    addChild(_outlineText);
    draw();
}

bool UIElement::isDebugAid(const DisplayObject& child) const {
    return &child == _outline.get() || &child == _outlineText.get();
}
