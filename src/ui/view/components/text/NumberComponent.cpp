/*
 * Draws prefix and value as one sprite, made anew in each draw() from the current size and
 * alignment, after the old one has left.
 */
#include "view/components/text/NumberComponent.h"

#include "runtime/Single.h"

NumberComponent::NumberComponent(const SpecialFont& font, std::string prefixSymbol)
    : _font(font), _prefixSymbol(std::move(prefixSymbol)) {
    setTouchable(false);
    setHeight(single<FontFactory>().heightOf(font));
}

void NumberComponent::draw() {
    UIElement::draw();
    if (_digits) {
        _digits->removeFromParent();
    }
    _digits = single<FontFactory>().getSpecialFontTextSprite(
        _font, _prefixSymbol + std::to_string(_value), width(), height(), _hAlign);
    // The factory may return no sprite, and then nothing is shown.
    if (_digits) {
        addChild(_digits);
    }
}
