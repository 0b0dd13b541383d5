/*
 * Offers two ways to make a labelled button: with full label options and an optional sensor, or
 * with just a text size. The short constructor delegates to the long one, so its margins and
 * alignment are the defaults of LabelOptions.
 */
#pragma once

#include "view/components/buttons/JellyButton.h"

enum class ButtonStyle {
    GREEN_BIG_BUTTON,
    GREEN_SMALL_BUTTON,
    GREEN_MINI_BUTTON,
    BLUE_BIG_BUTTON,
    BLUE_SMALL_BUTTON,
    BLUE_MICRO_BUTTON,
    RED_SMALL_BUTTON,
};

// The labelled button of menus and popups.
class StyleButton : public JellyButton {
public:
    // The bottom margin exceeds the top one by 5, so the label's middle sits 2.5 above the
    // button's.
    static constexpr Margins LABEL_MARGINS{.top = 25, .right = 35, .bottom = 30, .left = 35};

    // Of the one button that leads on.
    static constexpr double MAIN_LABEL_SIZE = 1.3;

    struct LabelOptions {
        double sizeMultiplier = 1;
        bool boundsAlign = false;
        Margins margins = LABEL_MARGINS;
    };

    StyleButton(ButtonStyle style, const LabelOptions& label, DisplayObject* sensor = nullptr);
    explicit StyleButton(ButtonStyle style, double sizeMultiplier = 1)
        : StyleButton(style, LabelOptions{.sizeMultiplier = sizeMultiplier}) {}
};
