#pragma once

#include "view/components/text/UIAbstractTextField.h"
#include "view/components/text/UITextFieldSettings.h"

// A text in a box.
class UITextField : public UIAbstractTextField {
public:
    explicit UITextField(const UITextFieldSettings& settings);
    explicit UITextField(const UITextFont& font, double sizeMultiplier = 1, std::uint32_t color = 0)
        : UITextField(UITextFieldSettings{.font = font, .sizeMultiplier = sizeMultiplier, .color = color}) {}

    // Of a field that is aligned by what its letters cover.
    void setVAlign(VerticalAlign vAlign);

    // Becomes as large as what its letters cover in their full size, to which they return.
    void fitSizeToText();

    void draw() override;

private:
    VerticalAlign _vAlign;
    bool _boundsAlign;
};
