#include "display/SystemFont.h"

#include "display/Bitmap.h"
#include "display/Texture.h"
#include "runtime/Error.h"

#include <algorithm>
#include <ft2build.h>
#include FT_FREETYPE_H
#include <utility>

// The font files, which the build puts into the program.
extern "C" const unsigned char systemFontPlain[], systemFontPlainEnd[], systemFontBold[], systemFontBoldEnd[];

namespace {

constexpr int PAGE_SIZE = 512;
constexpr int GAP = 1; // smoothing looks beyond the edge

} // namespace

SystemFont::SystemFont(std::shared_ptr<FT_LibraryRec_> library, int pixels, bool bold)
    : BitmapFont(pixels), _library(std::move(library)) {
    const auto* const file = bold ? systemFontBold : systemFontPlain;
    const auto* const end = bold ? systemFontBoldEnd : systemFontPlainEnd;
    if (FT_New_Memory_Face(_library.get(), file, end - file, 0, &_face) != 0 ||
        FT_Set_Pixel_Sizes(_face, 0, pixels) != 0) {
        throw Error("The system font is broken");
    }
    // Unrounded, so that a text takes the same room at every size.
    const double pixel = double(pixels) / _face->units_per_EM;
    _ascent = _face->ascender * pixel;
    setLineHeight(_face->height * pixel);
}

SystemFont::~SystemFont() { FT_Done_Face(_face); }

const Glyph* SystemFont::glyph(char32_t character) {
    if (!BitmapFont::glyph(character)) {
        addGlyph(character, draw(character));
    }
    return BitmapFont::glyph(character);
}

Glyph SystemFont::draw(char32_t character) {
    if (FT_Load_Char(_face, character, FT_LOAD_RENDER | FT_LOAD_NO_HINTING) != 0) {
        return {};
    }
    const FT_GlyphSlot slot = _face->glyph;
    Glyph glyph{nullptr, double(slot->bitmap_left), _ascent - slot->bitmap_top, slot->linearHoriAdvance / 65536.0};
    const FT_Bitmap& shades = slot->bitmap;
    if (shades.width > 0 && shades.rows > 0) {
        Bitmap picture(static_cast<int>(shades.width), static_cast<int>(shades.rows));
        for (int y = 0; y < picture.height; ++y) {
            for (int x = 0; x < picture.width; ++x) {
                std::fill_n(&picture.pixels[(y * picture.width + x) * 4], 4, shades.buffer[y * shades.pitch + x]);
            }
        }
        glyph.texture = place(picture);
    }
    return glyph;
}

std::shared_ptr<Texture> SystemFont::place(const Bitmap& picture) {
    if (_x + picture.width > PAGE_SIZE) {
        _x = 0;
        _y += std::exchange(_rowHeight, 0);
    }
    if (!_page || _y + picture.height > PAGE_SIZE) {
        _page = std::make_shared<Texture>(Bitmap(PAGE_SIZE, PAGE_SIZE));
        _x = _y = _rowHeight = 0;
    }
    const Rectangle place{double(_x), double(_y), double(picture.width), double(picture.height)};
    _page->write(_x, _y, picture);
    _x += picture.width + GAP;
    _rowHeight = std::max(_rowHeight, picture.height + GAP);
    return std::make_shared<Texture>(*_page, place);
}
