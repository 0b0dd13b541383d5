#pragma once

#include "display/Rectangle.h"

#include <memory>
#include <string>
#include <vector>

class BitmapFont;
class Texture;

enum class HorizontalAlign { LEFT, CENTER, RIGHT };

// Sets the pictures of a text's characters in lines, which begin at 0, 0. With word wrap they are no wider than the
// given width.
class TextLayout {
public:
    struct PlacedGlyph {
        std::shared_ptr<Texture> texture;
        Rectangle box;
    };

    TextLayout() = default;
    TextLayout(const std::u32string& characters, BitmapFont& font, double size, double width, bool wordWrap = true);

    const std::vector<PlacedGlyph>& glyphs() const { return _glyphs; }
    double height() const { return _height; }
    // Where the next character would stand, before the lines were aligned: it has no width.
    const Rectangle& end() const { return _end; }
    // Whether no word had to be torn apart and no character sticks out.
    bool fits() const { return _fits; }

    void align(HorizontalAlign align, double width);
    void moveDown(double distance);

private:
    std::vector<PlacedGlyph> _glyphs;
    std::vector<std::size_t> _lines; // the first glyph of each
    double _height = 0;
    Rectangle _end;
    bool _fits = true;
};
