#pragma once

#include "assets/UITextFonts.h"
#include "display/TextField.h"
#include "view/components/layouts/Margins.h"

// Describes a text field to those who make it.
struct UITextFieldSettings {
    UITextFont font = UITextFonts::SMALL_FONT;
    double sizeMultiplier = 1;
    std::uint32_t color = 0;
    bool wordWrap = false; // for texts of several lines
    bool autoScale = false; // a text that is too long is shown smaller
    HorizontalAlign hAlign = HorizontalAlign::CENTER;
    VerticalAlign vAlign = VerticalAlign::CENTER;
    bool boundsAlign = false; // by what the letters cover, not by their line
    Margins margins = {}; // for whoever places the field
};
