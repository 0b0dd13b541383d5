#pragma once

#include "display/BitmapFont.h"

struct Bitmap;
class SystemFonts;
class Typeface;

// Joins and orders letters as their scripts want it, and draws each when it is first needed. One that no typeface has
// becomes a box.
class SystemFont : public BitmapFont {
public:
    SystemFont(SystemFonts& fonts, int pixels, bool bold);

    GlyphRun set(std::u32string_view text, bool fromTheRight) override;

private:
    struct Segment {
        const Typeface* typeface;
        std::u32string_view text;
    };
    std::vector<Segment> split(std::u32string_view text);
    const Glyph& glyph(const Typeface& typeface, unsigned index);
    // Finds room for a character's picture.
    std::shared_ptr<Texture> place(const Bitmap& picture);

    SystemFonts& _fonts;
    int _pixels;
    bool _bold;
    std::map<std::pair<const Typeface*, unsigned>, Glyph> _glyphs;
    std::shared_ptr<Texture> _page; // that is being filled, row after row
    int _x = 0;
    int _y = 0;
    int _rowHeight = 0;
};
