#pragma once

#include <string>

// One of the fonts in which the game writes.
struct UITextFont {
    unsigned size;
    bool bordered = false;
    double baseLineOffset; // brings its letters to the middle of their line

    bool operator==(const UITextFont&) const = default;
};

class UITextFonts {
public:
    static constexpr UITextFont SMALL_FONT{.size = 20, .baseLineOffset = -8};
    static constexpr UITextFont BIG_FONT{.size = 50, .baseLineOffset = -18};
    static constexpr UITextFont BIG_FONT_BORDERED{.size = 50, .bordered = true, .baseLineOffset = -18};

    static constexpr UITextFont ALL[] = {SMALL_FONT, BIG_FONT, BIG_FONT_BORDERED};

    // Under which texts find it.
    static std::string getFontName(const UITextFont& font);
};
