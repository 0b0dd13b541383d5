/*
 * Fits a text into a box, and can align it by its letters. In that mode the field keeps its text
 * at the top, and draw() moves the whole field instead, once its size is set and the letters can
 * be measured.
 */
#include "view/components/text/UITextField.h"

#include "runtime/Numbers.h"

#include <cmath>

UITextField::UITextField(const UITextFieldSettings& settings)
    : UIAbstractTextField(settings.font, settings.sizeMultiplier, settings.color, settings.hAlign),
      _vAlign(settings.vAlign), _boundsAlign(settings.boundsAlign) {
    field().setWordWrap(settings.wordWrap);
    field().setShrinkToFit(settings.autoScale);
    field().setVerticalAlign(_boundsAlign ? VerticalAlign::TOP : _vAlign);
}

void UITextField::setVAlign(VerticalAlign vAlign) { _vAlign = vAlign; }

void UITextField::fitSizeToText() {
    // Switched off before measuring, or the bounds could be those of shrunk letters.
    field().setShrinkToFit(false);
    const Rectangle bounds = textBounds();
    setSize(std::ceil(bounds.width), std::ceil(bounds.height));
}

void UITextField::draw() {
    UIElement::draw();
    field().setWidth(width());
    field().setHeight(height());
    if (!_boundsAlign) {
        return;
    }
    const Rectangle bounds = textBounds();
    switch (_vAlign) {
    case VerticalAlign::TOP:
        field().setY(-bounds.y);
        break;
    case VerticalAlign::CENTER:
        // In a box 100 high, letters from 10 to 40 put the field at 35 - 10 = 25, so they cover 35
        // to 65.
        field().setY(half(height() - bounds.height) - bounds.y);
        break;
    case VerticalAlign::BOTTOM:
        field().setY(height() - bounds.bottom());
        break;
    }
}
