/*
 * Maps a ButtonStyle to a background texture and a label font, and builds a JellyButton from them.
 * styleOf() holds the whole mapping, and optionsOf() adds the caller's label settings to the font.
 * Both are free functions because their results are needed before the base class is constructed.
 */
#include "view/components/buttons/StyleButton.h"

#include "assets/Assets.h"

namespace {

struct Style {
    // Refers to the pointer kept by the assets, so a Style is meant for immediate use, not for
    // storing.
    const std::shared_ptr<Texture>& texture;
    UITextFont font;
};

Style styleOf(ButtonStyle style) {
    const auto& gui = Assets::common().textures.gui;
    switch (style) {
    case ButtonStyle::GREEN_BIG_BUTTON:
        return {gui.green_big_button, UITextFonts::BIG_FONT_BORDERED};
    case ButtonStyle::GREEN_SMALL_BUTTON:
        return {gui.green_small_button, UITextFonts::BIG_FONT_BORDERED};
    case ButtonStyle::GREEN_MINI_BUTTON:
        return {gui.green_mini_button, UITextFonts::SMALL_FONT};
    case ButtonStyle::BLUE_BIG_BUTTON:
        return {gui.blue_big_button, UITextFonts::BIG_FONT_BORDERED};
    case ButtonStyle::BLUE_SMALL_BUTTON:
        return {gui.blue_small_button, UITextFonts::BIG_FONT_BORDERED};
    case ButtonStyle::BLUE_MICRO_BUTTON:
        return {gui.blue_micro_button, UITextFonts::BIG_FONT_BORDERED};
    // Red leaves the switch for the return below, which thus also gives a result for a value
    // outside the enum. Without a default label, compilers can warn when a new style has no case.
    case ButtonStyle::RED_SMALL_BUTTON:
        break;
    }
    return {gui.red_small_button, UITextFonts::BIG_FONT_BORDERED};
}

Button::Options optionsOf(ButtonStyle style, const StyleButton::LabelOptions& label, DisplayObject* sensor) {
    return {
        .label =
            UITextFieldSettings{
                .font = styleOf(style).font,
                .sizeMultiplier = label.sizeMultiplier,
                .color = 0xFFFFFF,
                .autoScale = true,
                .boundsAlign = label.boundsAlign,
                .margins = label.margins,
            },
        .sensor = sensor,
    };
}

} // namespace

StyleButton::StyleButton(ButtonStyle style, const LabelOptions& label, DisplayObject* sensor)
    : JellyButton(styleOf(style).texture, optionsOf(style, label, sensor)) {
    setTapSound(Assets::common().sounds.buttonWithText);
}
