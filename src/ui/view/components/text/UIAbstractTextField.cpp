/*
 * Wraps a text field and chooses between the bitmap font and the system's. The choice is made
 * again when the text or the size limit changes, and draw() follows it, so that a subclass can lay
 * the field out for the new letters.
 */
#include "view/components/text/UIAbstractTextField.h"

#include "display/BitmapFont.h"
#include "display/BitmapFonts.h"
#include "runtime/Single.h"
#include "runtime/Text.h"
#include "util/ErrorFactory.h"
#include "util/sprintf.h"

#include <algorithm>
#include <cmath>

void UIAbstractTextField::setText(const std::string& text) {
    if (text != _text) {
        _text = text;
        _field->setText(text);
        chooseFont();
    }
    // Outside the check, so the same text is laid out again too.
    draw();
}

void UIAbstractTextField::limitFontSize(double limit) {
    // A limit can lower the size but not raise it: after 20, a limit of 30 changes nothing.
    if (limit < _fontSize) {
        _fontSize = limit;
        chooseFont();
        draw();
    }
}

UIAbstractTextField::UIAbstractTextField(
    const UITextFont& font, double sizeMultiplier, std::uint32_t color, HorizontalAlign hAlign)
    : _font(single<BitmapFonts>().find(UITextFonts::getFontName(font))),
      _fontSize(std::floor(font.size * sizeMultiplier)), _field(create<TextField>(100, 100)) {
    // Must come before setFont(), which is given the font.
    if (!_font) {
        ErrorFactory::throwError(
            this, util::sprintf("Bitmap font '%s' is not supported!", UITextFonts::getFontName(font)));
    }
    UIElement::setWidth(100);
    UIElement::setHeight(100);
    _field->setFont(_font, _fontSize);
    _field->setColor(color);
    _field->setHorizontalAlign(hAlign);
    _field->setTouchable(false);
    addChild(_field);
}

void UIAbstractTextField::chooseFont() {
    constexpr double SYSTEM_FONT_SCALE = 1.5; // its letters are that much smaller
    // Blanks and line breaks need no glyph. An empty text passes as well and keeps the bitmap
    // font.
    const bool writable = std::ranges::all_of(decodeUtf8(_text), [this](char32_t character) {
        return std::u32string_view(U" \t\n\r").find(character) != std::u32string_view::npos ||
               _font->hasGlyph(character);
    });
    if (writable) {
        _field->setFont(_font, _fontSize);
    } else {
        // A size of 20 is asked for as 30.
        _field->setSystemFont(_fontSize * SYSTEM_FONT_SCALE, true);
    }
}
