#pragma once

#include "display/BitmapFont.h"
#include "display/Rectangle.h"

#include <span>
#include <string>
#include <vector>

enum class HorizontalAlign { LEFT, CENTER, RIGHT };

// Sets the pictures of a text's characters in lines, which begin at 0, 0. With word wrap they are no wider than the
// given width. What is read from the right is set so.
class TextLayout {
public:
    struct PlacedGlyph {
        std::shared_ptr<Texture> texture;
        Rectangle box;
    };

    TextLayout() = default;
    // A typed text knows its carets.
    TextLayout(std::u32string_view text, BitmapFont& font, double size, double width, bool wordWrap = true,
        bool typed = false);

    const std::vector<PlacedGlyph>& glyphs() const { return _glyphs; }
    double height() const { return _height; }
    // Where a caret stands before each character, and behind the last one: lines without a width. Those of a text that
    // begins at the left.
    const std::vector<Rectangle>& carets() const { return _carets; }
    // Whether no word had to be torn apart and no character sticks out.
    bool fits() const { return _fits; }

    void align(HorizontalAlign align, double width);
    void moveDown(double distance);

private:
    // A blank, or as much of a word as is read in one direction.
    struct Piece {
        std::u32string_view text;
        int level; // odd when it is read from the right; higher ones lie within lower ones
        bool blank;
        GlyphRun glyphs = {};
        double kerning = 0; // to the piece before
        double pen = 0; // where it stands in its line
    };
    // Pieces are measured at the font's own size.
    struct Scale {
        double factor;
        BitmapFont& font;
        double lineHeight() const { return font.lineHeight() * factor; }
    };

    void addParagraph(std::vector<Piece> pieces, const Scale& scale, double room);
    void addLine(std::span<Piece> pieces, const Scale& scale);
    void addCarets(std::span<const Piece> pieces, const Scale& scale);
    static std::vector<Piece> split(std::u32string_view paragraph, BitmapFont& font);
    // How many of its characters have room.
    static std::size_t countFitting(const Piece& piece, BitmapFont& font, double room);
    static void tear(std::vector<Piece>& pieces, std::size_t index, std::size_t count, BitmapFont& font);
    static std::vector<Piece*> inDrawingOrder(std::span<Piece> pieces);

    std::vector<PlacedGlyph> _glyphs;
    std::vector<std::size_t> _lines; // the first glyph of each
    double _height = 0;
    double _right = 0; // of the longest line
    std::vector<Rectangle> _carets;
    bool _typed = false;
    bool _fits = true;
};
