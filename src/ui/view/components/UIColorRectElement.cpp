#include "view/components/UIColorRectElement.h"

#include "display/Quad.h"

UIColorRectElement::UIColorRectElement(std::uint32_t color, double alpha) : _rect(create<Quad>(100, 100, color)) {
    _rect->setAlpha(alpha);
    addChild(_rect);
}

void UIColorRectElement::draw() {
    UIElement::draw();
    _rect->setWidth(width());
    _rect->setHeight(height());
}
