#include "AtlasPacker.h"
#include "Commands.h"
#include "Files.h"

#include <cairo-ft.h>
#include <cmath>
#include <filesystem>
#include <harfbuzz/hb.h>
#include <memory>
#include <pugixml.hpp>
#include <sstream>
#include <stdexcept>

namespace {

// Of these ranges, a font has all that the typeface has.
constexpr struct {
    char32_t first, last;
} CHARACTERS[] = {
    {0x20, 0x7E}, // ASCII
    {0xA0, 0x17F}, // the blank where no line ends, and the letters and marks of Europe's languages
    {0x218, 0x21B}, // Romanian
    {0x1E9E, 0x1E9E}, // the German capital sharp s
    {0x2013, 0x203A}, // dashes, quotation marks, ellipsis
    {0x20A0, 0x20BF}, // currencies
    {0x2122, 0x2122}, // trade mark
    {0x2212, 0x2212}, // minus
    {0x221E, 0x221E}, // infinity
};

// The typeface moves thousands of pairs together. Only what can be seen is worth loading.
constexpr char32_t KERNED_TO = 0xFF;
constexpr double SMALLEST_KERNING = 0.04; // of the capitals' height

constexpr int FINER = 4;
// A border lets some of the ground through, so it takes on the colour of the button that it stands on.
constexpr double BORDER_COLOUR[] = {0.06, 0.03, 0.08, 0.75};

// A typeface at one size, which is told in pixels by the height of its capitals.
class Typeface {
public:
    Typeface(const std::string& path, double capitalHeight) {
        files::noteInput(path);
        if (FT_Init_FreeType(&_library) || FT_New_Face(_library, path.c_str(), 0, &_face)) {
            throw std::runtime_error(path + ": can't be read as a typeface");
        }
        FT_Load_Char(_face, 'H', FT_LOAD_NO_SCALE);
        _emSize = capitalHeight * _face->units_per_EM / _face->glyph->metrics.horiBearingY;
        _drawn = cairo_ft_font_face_create_for_ft_face(_face, FT_LOAD_NO_HINTING);

        hb_blob_t* const file = hb_blob_create_from_file(path.c_str());
        hb_face_t* const face = hb_face_create(file, 0);
        _measured = hb_font_create(face);
        hb_face_destroy(face);
        hb_blob_destroy(file);
    }
    ~Typeface() {
        cairo_font_face_destroy(_drawn);
        hb_font_destroy(_measured);
        FT_Done_Face(_face);
        FT_Done_FreeType(_library);
    }
    Typeface(const Typeface&) = delete;

    bool has(char32_t character) const { return FT_Get_Char_Index(_face, character) != 0; }

    // How far the pen moves over the text.
    double width(std::initializer_list<hb_codepoint_t> text) const {
        const std::unique_ptr<hb_buffer_t, void (*)(hb_buffer_t*)> buffer(hb_buffer_create(), hb_buffer_destroy);
        hb_buffer_add_codepoints(buffer.get(), text.begin(), text.size(), 0, text.size());
        hb_buffer_guess_segment_properties(buffer.get());
        const hb_feature_t noLigatures{HB_TAG('l', 'i', 'g', 'a'), 0, 0, HB_FEATURE_GLOBAL_END};
        hb_shape(_measured, buffer.get(), &noLigatures, 1);
        unsigned count = 0;
        const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer.get(), &count);
        double width = 0;
        for (unsigned i = 0; i < count; ++i) {
            width += positions[i].x_advance;
        }
        return width * _emSize / _face->units_per_EM;
    }

    // The character in white, its pen at (x, y), with a dark border below it when that has a width.
    Bitmap draw(char32_t character, int width, int height, double x, double y, double border) const {
        Bitmap picture(width * FINER, height * FINER);
        const auto surface = picture.surface();
        const std::unique_ptr<cairo_t, void (*)(cairo_t*)> context(cairo_create(surface.get()), cairo_destroy);
        cairo_scale(context.get(), FINER, FINER);
        cairo_set_font_face(context.get(), _drawn);
        cairo_set_font_size(context.get(), _emSize);
        cairo_set_line_join(context.get(), CAIRO_LINE_JOIN_ROUND);
        cairo_set_line_width(context.get(), 2 * border);
        const cairo_glyph_t glyph{FT_Get_Char_Index(_face, character), x, y};
        if (border > 0) {
            // It reaches further down, like the foot of a button.
            cairo_push_group(context.get());
            for (const double drop : {border / 2, 0.0}) {
                const cairo_glyph_t lower{glyph.index, x, y + drop};
                cairo_glyph_path(context.get(), &lower, 1);
            }
            cairo_set_source_rgb(context.get(), BORDER_COLOUR[0], BORDER_COLOUR[1], BORDER_COLOUR[2]);
            cairo_stroke(context.get());
            cairo_pop_group_to_source(context.get());
            cairo_paint_with_alpha(context.get(), BORDER_COLOUR[3]);
        }
        cairo_set_source_rgb(context.get(), 1, 1, 1);
        cairo_glyph_path(context.get(), &glyph, 1);
        cairo_fill(context.get());
        cairo_surface_flush(surface.get());
        return picture.reduced(FINER);
    }

private:
    FT_Library _library = nullptr;
    FT_Face _face = nullptr;
    double _emSize = 0;
    cairo_font_face_t* _drawn = nullptr;
    hb_font_t* _measured = nullptr;
};

struct Character {
    char32_t code;
    double advance;
    Box box; // of what can be seen, from the pen's start and the line's top
};

double rounded(double pixels) { return std::round(pixels * 8) / 8; }

std::string key(char32_t code) { return std::to_string(static_cast<unsigned>(code)); }

} // namespace

// size= is the size that the game asks for, capitals= their height, line= that of a line, drop= how far all is
// moved down, border= the width of a dark border. All are told in pixels.
void makeFont(const TableLine& line) {
    const double capitals = line.number("capitals");
    const double lineHeight = line.number("line");
    const double border = line.number("border");
    const Typeface face(line.words[0], capitals);
    const double baseline = std::round((lineHeight + capitals) / 2) + line.number("drop");

    AtlasPacker page;
    std::vector<Character> characters;
    for (const auto& range : CHARACTERS) {
        for (char32_t code = range.first; code <= range.last; ++code) {
            if (!face.has(code)) {
                continue;
            }
            const double advance = face.width({code}) + border / 2;
            const int margin = std::ceil(capitals);
            const Bitmap drawn = face.draw(code, static_cast<int>(advance) + 2 * margin,
                static_cast<int>(lineHeight) + 3 * margin, margin + border / 4, margin + baseline, border);
            Box box = drawn.visibleBox();
            if (!box.empty()) {
                // With an empty pixel on every side, where an enlarged letter can fade out.
                box = {box.x - 1, box.y - 1, box.width + 2, box.height + 2};
                page.add(key(code), drawn.cut(box));
            }
            box.x -= margin;
            box.y -= margin;
            characters.push_back({code, advance, box});
        }
    }

    page.pack().save(line.words[1]);
    pugi::xml_document document;
    pugi::xml_node font = document.append_child("font");
    font.append_attribute("name") = std::filesystem::path(line.words[1]).stem().c_str();
    font.append_attribute("size") = line.number("size");
    font.append_attribute("lineHeight") = lineHeight;
    for (const Character& character : characters) {
        const Box place = character.box.empty() ? Box{} : page.place(key(character.code));
        pugi::xml_node glyph = font.append_child("glyph");
        glyph.append_attribute("code") = static_cast<unsigned>(character.code);
        glyph.append_attribute("x") = place.x;
        glyph.append_attribute("y") = place.y;
        glyph.append_attribute("width") = place.width;
        glyph.append_attribute("height") = place.height;
        glyph.append_attribute("offsetX") = character.box.x;
        glyph.append_attribute("offsetY") = character.box.y;
        glyph.append_attribute("advance") = rounded(character.advance);
    }
    for (const Character& first : characters) {
        for (const Character& second : characters) {
            const double amount = face.width({first.code, second.code}) - first.advance - second.advance + border;
            if (std::max(first.code, second.code) <= KERNED_TO && std::abs(amount) > capitals * SMALLEST_KERNING) {
                pugi::xml_node kerning = font.append_child("kerning");
                kerning.append_attribute("first") = static_cast<unsigned>(first.code);
                kerning.append_attribute("second") = static_cast<unsigned>(second.code);
                kerning.append_attribute("amount") = rounded(amount);
            }
        }
    }
    std::ostringstream text;
    document.save(text, "", pugi::format_raw);
    files::write(line.words[2], text.str());
}
