#pragma once

#include "view/components/UIElement.h"
#include "view/components/factories/FontFactory.h"

// A number in pictured digits, such as "x3".
class NumberComponent : public UIElement {
public:
    explicit NumberComponent(const SpecialFont& font, std::string prefixSymbol = {});

    // Shown from the next draw() on.
    std::uint32_t value() const { return _value; }
    void setValue(std::uint32_t value) { _value = value; }
    void setHAlign(HorizontalAlign hAlign) { _hAlign = hAlign; }

    void draw() override;

private:
    SpecialFont _font;
    std::string _prefixSymbol;
    std::uint32_t _value = 0;
    HorizontalAlign _hAlign = HorizontalAlign::CENTER;
    std::shared_ptr<TextField> _digits;
};
