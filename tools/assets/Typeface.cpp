/*
 * Opens one font file twice, since FreeType and cairo draw its glyphs while HarfBuzz measures
 * text. The constructor derives the em size from the wanted height of capitals, and both width and
 * draw use it, so measures and pictures fit together. The handles are kept until the destructor,
 * which is why a typeface can't be copied.
 */
#include "Typeface.h"

#include "Files.h"

#include <cairo-ft.h>
#include <harfbuzz/hb.h>
#include <memory>
#include <stdexcept>

namespace {

// Glyphs are drawn at this many times the size and then reduced, which smooths their edges.
constexpr int FINER = 4;
// A border lets some of the ground through, so it takes on the colour of the button that it stands on.
constexpr double BORDER_COLOR[] = {0.06, 0.03, 0.08, 0.75};

} // namespace

Typeface::Typeface(const std::string& path, double capitalHeight) {
    files::noteInput(path);
    if (FT_Init_FreeType(&_library) || FT_New_Face(_library, path.c_str(), 0, &_face)) {
        throw std::runtime_error(path + ": can't be read as a typeface");
    }
    // Unscaled, the top of the H is in font units. With 1000 units to the em, an H of 700 and a
    // wanted height of 20, the em size is 28.57.
    FT_Load_Char(_face, 'H', FT_LOAD_NO_SCALE);
    _emSize = capitalHeight * _face->units_per_EM / _face->glyph->metrics.horiBearingY;
    _drawn = cairo_ft_font_face_create_for_ft_face(_face, FT_LOAD_NO_HINTING);

    hb_blob_t* const file = hb_blob_create_from_file(path.c_str());
    hb_face_t* const face = hb_face_create(file, 0);
    // Without a scale of its own this font measures in font units. It holds references to the
    // face, and that to the blob, so both can be let go here.
    _measured = hb_font_create(face);
    hb_face_destroy(face);
    hb_blob_destroy(file);
}

// Users go before what they use: cairo's font draws from the FreeType face, and the face belongs
// to the library.
Typeface::~Typeface() {
    hb_font_destroy(_measured);
    cairo_font_face_destroy(_drawn);
    FT_Done_Face(_face);
    FT_Done_FreeType(_library);
}

bool Typeface::has(char32_t character) const { return FT_Get_Char_Index(_face, character) != 0; }

double Typeface::width(std::initializer_list<char32_t> text) const {
    const std::unique_ptr<hb_buffer_t, void (*)(hb_buffer_t*)> buffer(hb_buffer_create(), hb_buffer_destroy);
    const std::u32string characters(text);
    hb_buffer_add_utf32(buffer.get(), reinterpret_cast<const std::uint32_t*>(characters.data()),
        static_cast<int>(characters.size()), 0, -1);
    hb_buffer_guess_segment_properties(buffer.get());
    // Ligatures are off because draw makes single characters, and the width must match these.
    const hb_feature_t noLigatures{HB_TAG('l', 'i', 'g', 'a'), 0, 0, HB_FEATURE_GLOBAL_END};
    hb_shape(_measured, buffer.get(), &noLigatures, 1);

    unsigned count = 0;
    const hb_glyph_position_t* const positions = hb_buffer_get_glyph_positions(buffer.get(), &count);
    double width = 0;
    for (unsigned i = 0; i < count; ++i) {
        width += positions[i].x_advance;
    }
    // From font units to pixels: an advance of 1200 at 1000 units to the em and an em size of
    // 28.57 gives 34.3.
    return width * _emSize / _face->units_per_EM;
}

Bitmap Typeface::draw(char32_t character, int width, int height, double x, double y, double border) const {
    Bitmap picture(width * FINER, height * FINER);
    const auto surface = picture.surface();
    const std::unique_ptr<cairo_t, void (*)(cairo_t*)> owner(cairo_create(surface.get()), cairo_destroy);
    cairo_t* const context = owner.get();
    cairo_scale(context, FINER, FINER);
    cairo_set_font_face(context, _drawn);
    cairo_set_font_size(context, _emSize);
    // A character that the face lacks has index 0, the glyph for missing ones; has() tells
    // beforehand.
    const cairo_glyph_t glyph{FT_Get_Char_Index(_face, character), x, y};
    if (border > 0) {
        // It reaches further down, like the foot of a button.
        const cairo_glyph_t lower{glyph.index, x, y + border / 2};
        // Both outlines go into one stroke, so the half-transparent colour doesn't darken where
        // they overlap.
        cairo_glyph_path(context, &glyph, 1);
        cairo_glyph_path(context, &lower, 1);
        cairo_set_line_join(context, CAIRO_LINE_JOIN_ROUND);
        // Half of the line falls inside the outline, where the white covers it. A border of 4
        // shows 4 pixels above and, with the lowered copy, 6 below.
        cairo_set_line_width(context, 2 * border);
        cairo_set_source_rgba(context, BORDER_COLOR[0], BORDER_COLOR[1], BORDER_COLOR[2], BORDER_COLOR[3]);
        cairo_stroke(context);
    }
    cairo_set_source_rgb(context, 1, 1, 1);
    cairo_glyph_path(context, &glyph, 1);
    cairo_fill(context);
    cairo_surface_flush(surface.get());
    return picture.reduced(FINER);
}
