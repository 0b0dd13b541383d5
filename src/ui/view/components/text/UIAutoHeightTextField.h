#pragma once

#include "view/components/text/UIAbstractTextField.h"

// Lines of a fixed width, as high as it takes.
class UIAutoHeightTextField : public UIAbstractTextField {
public:
    explicit UIAutoHeightTextField(const UITextFont& font, double sizeMultiplier = 1, double width = 100,
        std::uint32_t color = 0, HorizontalAlign hAlign = HorizontalAlign::LEFT);

    void draw() override;
};
