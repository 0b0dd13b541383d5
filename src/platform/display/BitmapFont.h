#pragma once

#include "display/Point.h"

#include <map>
#include <memory>
#include <string_view>
#include <unordered_map>
#include <vector>

class Texture;

// A character's picture, where it stands from the pen, and how far the pen moves on.
struct Glyph {
    std::shared_ptr<Texture> texture; // none for a blank
    double offsetX = 0;
    double offsetY = 0;
    double advance = 0;
};

// Characters that are drawn side by side, from the left.
struct GlyphRun {
    struct PlacedGlyph {
        const Glyph* glyph; // of the font
        Point pen;
    };
    std::vector<PlacedGlyph> glyphs;
    double advance = 0;
    double right = 0; // of what is seen
};

// Draws each character as a picture. All measures are in stage units at the font's own size.
class BitmapFont {
public:
    // Empty, for glyphs that are added by hand.
    explicit BitmapFont(double size = 1, double lineHeight = 0) : _size(size), _lineHeight(lineHeight) {}
    // With the glyphs that a font file lists. Throws an Error when it is broken.
    BitmapFont(std::shared_ptr<Texture> page, std::string_view xml);
    virtual ~BitmapFont() = default;

    double size() const { return _size; }
    double lineHeight() const { return _lineHeight; }

    // Moves all characters down.
    double offsetY() const { return _offsetY; }
    void setOffsetY(double offsetY) { _offsetY = offsetY; }

    void addGlyph(char32_t character, Glyph glyph);
    void addKerning(char32_t first, char32_t second, double amount);

    bool hasGlyph(char32_t character) const { return _glyphs.contains(character); }
    double kerning(char32_t first, char32_t second) const;

    // Characters that the font lacks are left out.
    virtual GlyphRun set(std::u32string_view text, bool fromTheRight);

private:
    double _size;
    double _lineHeight;
    double _offsetY = 0;
    std::unordered_map<char32_t, Glyph> _glyphs;
    std::map<std::pair<char32_t, char32_t>, double> _kernings;
};
