/*
 * Places a button a little below the middle with a description above it, and leads the button's
 * signal to the handler that a subclass supplies. The constructor wires and adds both children
 * once. draw() places them again from the current size, so a resize needs nothing but another
 * draw().
 */
#include "view/components/social/AbstractActionRequiredView.h"

#include "runtime/Numbers.h"
#include "view/components/buttons/StyleButton.h"
#include "view/components/factories/TextFactory.h"

#include <algorithm>

AbstractActionRequiredView::AbstractActionRequiredView(
    std::shared_ptr<StyleButton> button, const std::string& description)
    : _button(std::move(button)), _descriptionField(create<UITextField>(UITextFieldSettings{
                                      .font = UITextFonts::BIG_FONT,
                                      .sizeMultiplier = 0.85,
                                      .color = TextFactory::BROWN_COLOR,
                                      .wordWrap = true,
                                      .autoScale = true,
                                      .vAlign = VerticalAlign::BOTTOM,
                                      .boundsAlign = true,
                                  })) {
    _button->setScale(0.75);
    _button->setPreventMultiTap(true);
    // The pointer names a pure virtual method, so the signal runs the subclass's override.
    _button->triggeredSignal().addFunction<&AbstractActionRequiredView::buttonHandler>(this);
    _descriptionField->setText(description);
    addChild(_descriptionField);
    addChild(_button);
}

void AbstractActionRequiredView::setDescriptionColor(std::uint32_t color) { _descriptionField->setColor(color); }

void AbstractActionRequiredView::draw() {
    constexpr double TEXT_WIDTH = 750;
    constexpr double TEXT_HEIGHT = 130;
    constexpr double GAP = 40; // the badge of the button stands in it
    // The button goes first, since the text is placed from its y. Its scaled size counts, as it is
    // shown at 0.75.
    _button->setPosition(half(width() - _button->widthWithScale()), half(height() - _button->heightWithScale()) + 40);
    // A view 1000 wide gives the text 750 from x 125, one 600 wide gives it all 600 from x 0.
    const double textWidth = std::min(width(), TEXT_WIDTH);
    _descriptionField->setRect({(width() - textWidth) / 2, _button->y() - GAP - TEXT_HEIGHT, textWidth, TEXT_HEIGHT});
    UIElement::draw();
}
