/*
 * Loads a font with FreeType, lays text out with HarfBuzz and renders single glyphs. Both
 * constructors hand the result of loading to prepare(), which builds the HarfBuzz font on the same
 * face. The glyph indices that set() returns are what draw() takes. draw() changes the pixel size
 * of the shared face, while the measures and set() work in the file's own units and don't depend
 * on it.
 */
#include "display/Typeface.h"

#include "runtime/Error.h"

#include <algorithm>
#include <ft2build.h>
#include FT_FREETYPE_H
#include <hb-ft.h>
#include <utility>

Typeface::Typeface(std::shared_ptr<FT_LibraryRec_> library, std::string_view file) : _library(std::move(library)) {
    const auto* const bytes = reinterpret_cast<const unsigned char*>(file.data());
    prepare(FT_New_Memory_Face(_library.get(), bytes, static_cast<long>(file.size()), 0, &_face) == 0);
}

Typeface::Typeface(std::shared_ptr<FT_LibraryRec_> library, const std::string& path, int index)
    : _library(std::move(library)) {
    prepare(FT_New_Face(_library.get(), path.c_str(), index, &_face) == 0);
}

// The HarfBuzz side holds its own reference to the face, which goes first. The library is a
// member, so it outlives this body, as FT_Done_Face needs.
Typeface::~Typeface() {
    hb_font_destroy(_font);
    FT_Done_Face(_face);
}

void Typeface::prepare(bool loaded) {
    if (!loaded) {
        throw Error("A typeface is broken");
    }
    hb_face_t* const face = hb_ft_face_create_referenced(_face);
    _font = hb_font_create(face); // measures in the units of the file
    // The font keeps a reference of its own, so this one can go.
    hb_face_destroy(face);
}

bool Typeface::hasCharacter(char32_t character) const { return FT_Get_Char_Index(_face, character) != 0; }

// With 2000 units to the em, an ascender of 1900 gives 0.95.
double Typeface::ascent() const { return double(_face->ascender) / _face->units_per_EM; }

double Typeface::lineHeight() const { return double(_face->height) / _face->units_per_EM; }

std::vector<Typeface::SetGlyph> Typeface::set(std::u32string_view text, bool fromTheRight) const {
    const std::unique_ptr<hb_buffer_t, decltype(&hb_buffer_destroy)> buffer(hb_buffer_create(), &hb_buffer_destroy);
    const auto length = static_cast<int>(text.size());
    hb_buffer_add_utf32(buffer.get(), reinterpret_cast<const std::uint32_t*>(text.data()), length, 0, length);
    hb_buffer_guess_segment_properties(buffer.get()); // the script
    // The guess above also picks a direction from the script; the caller's choice replaces it.
    hb_buffer_set_direction(buffer.get(), fromTheRight ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
    hb_shape(_font, buffer.get(), nullptr, 0);

    unsigned count = 0;
    // Shaping may join or split characters, so count can differ from the length of the text.
    const hb_glyph_info_t* const glyphs = hb_buffer_get_glyph_infos(buffer.get(), &count);
    const hb_glyph_position_t* const positions = hb_buffer_get_glyph_positions(buffer.get(), &count);
    const double unit = 1.0 / _face->units_per_EM;
    std::vector<SetGlyph> set;
    for (unsigned i = 0; i < count; ++i) {
        const hb_glyph_position_t& position = positions[i];
        hb_glyph_extents_t extents{};
        hb_font_get_glyph_extents(_font, glyphs[i].codepoint, &extents);
        // HarfBuzz counts y upwards, hence the minus. With 1000 units, an offset of 0, a bearing
        // of 50 and a width of 500, right is 0.55, whatever the advance.
        set.push_back({glyphs[i].codepoint, {position.x_offset * unit, -position.y_offset * unit},
            position.x_advance * unit, (position.x_offset + extents.x_bearing + extents.width) * unit});
    }
    return set;
}

Typeface::DrawnGlyph Typeface::draw(unsigned glyph, int pixels) const {
    // A width of 0 means the same as the height. Without hinting the shapes keep the proportions
    // that set() measured.
    if (FT_Set_Pixel_Sizes(_face, 0, pixels) != 0 ||
        FT_Load_Glyph(_face, glyph, FT_LOAD_RENDER | FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0) {
        return {};
    }
    const FT_GlyphSlot slot = _face->glyph;
    const FT_Bitmap& shades = slot->bitmap;
    Bitmap picture(static_cast<int>(shades.width), static_cast<int>(shades.rows));
    for (int y = 0; y < picture.height; ++y) {
        for (int x = 0; x < picture.width; ++x) {
            // One shade fills all four channels: 128 is white at half opacity, with the colour
            // already multiplied. Rows are pitch bytes apart, which may be more than the width.
            std::fill_n(&picture.pixels[(y * picture.width + x) * 4], 4, shades.buffer[y * shades.pitch + x]);
        }
    }
    return {std::move(picture), slot->bitmap_left, slot->bitmap_top};
}
