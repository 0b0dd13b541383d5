/*
 * Draws one line of text over a coloured quad, which every show() fits to the text it has just
 * measured.
 */
#include "logger/GWLoggerLabel.h"

#include "display/Quad.h"
#include "display/TextField.h"

namespace {

constexpr double PADDING = 2;
constexpr double ENDLESS = 1e5; // so that nothing wraps

} // namespace

GWLoggerLabel::GWLoggerLabel(double fontSize)
    : _fontSize(fontSize), _background(create<Quad>(1, HEIGHT)), _text(create<TextField>(ENDLESS, HEIGHT)) {
    addChild(_background);
    addChild(_text);
    _text->setX(PADDING);
    _text->setHorizontalAlign(HorizontalAlign::LEFT);
    _text->setTouchable(false);
}

void GWLoggerLabel::show(const std::string& text, std::uint32_t background, std::uint32_t color, bool bold) {
    _text->setSystemFont(_fontSize, bold);
    _text->setText(text);
    _text->setColor(color);
    // Measured after the font and the text are set, since both change the bounds. Bounds that
    // start at 0 and are 50 wide give a ground of 54, with 2 on either side.
    const Rectangle bounds = _text->textBounds();
    _background->setWidth(bounds.x + bounds.width + 2 * PADDING);
    _background->setColor(background);
}

double GWLoggerLabel::width() const { return _background->width(); }
