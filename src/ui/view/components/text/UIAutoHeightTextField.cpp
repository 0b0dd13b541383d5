/*
 * Gives the field its width before reading the height, since the height depends on the width, and
 * takes that height as its own.
 */
#include "view/components/text/UIAutoHeightTextField.h"

UIAutoHeightTextField::UIAutoHeightTextField(
    const UITextFont& font, double sizeMultiplier, double width, std::uint32_t color, HorizontalAlign hAlign)
    : UIAbstractTextField(font, sizeMultiplier, color, hAlign) {
    setWidth(width);
    field().setAutoHeight(true);
}

void UIAutoHeightTextField::draw() {
    field().setWidth(width());
    setHeight(field().height());
    UIElement::draw();
}
