/*
 * Lays a text over a bar and fits the two to each other. Setting a text draws the component anew:
 * the text is measured in the widest field allowed, the bar width follows from that, and then both
 * get their final size.
 */
#include "view/popups/TitleComponent.h"

#include "assets/Assets.h"
#include "display/Texture.h"
#include "runtime/Numbers.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/images/ImageScale3.h"

#include <algorithm>
#include <cmath>

// Leaves maxBarWidth at 0, so the bar keeps the width of the component and a long text has to fit
// into it.
TitleComponent::TitleComponent()
    : TitleComponent(create<ImageScale3>(Assets::common().textures.gui.green_title_line, 25, 79),
          {.sizeMultiplier = 0.7,
              .color = TextFactory::BLUE_DARK_COLOR,
              .y = -3,
              .height = Assets::common().textures.gui.green_title_line->height(),
              .widthRatio = 0.85}) {}

TitleComponent::TitleComponent(std::shared_ptr<UIElement> bar, const TextSettings& text)
    : _bar(std::move(bar)), _textSettings(text), _field(create<UITextField>(UITextFieldSettings{
                                                     .font = UITextFonts::BIG_FONT,
                                                     .sizeMultiplier = text.sizeMultiplier,
                                                     .color = text.color,
                                                     .autoScale = true,
                                                 })) {
    addChild(_bar);
    addChild(_field);
    _field->setText({});
    setWidth(200);
    setHeight(_bar->height());
}

void TitleComponent::setText(const std::string& text) {
    _field->setText(text);
    draw();
}

void TitleComponent::draw() {
    UIElement::draw();
    const TextSettings& text = _textSettings;
    // At least width(), which the clamp below needs, as its lower bound may not exceed the upper.
    const double widest = std::max<double>(width(), text.maxBarWidth);
    _field->setSize(text.widthRatio * widest, text.height);
    // With a width of 600, a maximum of 860 and a ratio of 0.76, a text of 500 needs 658 + 4 =
    // 662. The bar then starts at -31, and the field gets 503, just enough not to shrink the text.
    const double needed = std::ceil(_field->textBounds().width / text.widthRatio) + 4;
    const double barWidth = std::clamp<double>(needed, width(), widest);
    _bar->setX(half(width() - barWidth));
    _bar->setSize(barWidth, _bar->height());
    _field->setSize(text.widthRatio * barWidth, text.height);
    _field->setPosition(half(width() - _field->width()), text.y);
}
