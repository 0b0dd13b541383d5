#include "AtlasPacker.h"
#include "Commands.h"
#include "Files.h"
#include "Typeface.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <pugixml.hpp>
#include <sstream>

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
