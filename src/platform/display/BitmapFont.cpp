/*
 * A font file's glyphs are cut out of one page texture, and texts are laid out with them as a row
 * of pen positions. The constructor fills the glyph and kerning tables, which set then reads for
 * each character.
 */
#include "display/BitmapFont.h"

#include "display/Texture.h"
#include "display/readRegion.h"
#include "runtime/Error.h"

#include <algorithm>
#include <pugixml.hpp>
#include <string>

BitmapFont::BitmapFont(std::shared_ptr<Texture> page, std::string_view xml) {
    pugi::xml_document document;
    const auto result = document.load_buffer(xml.data(), xml.size());
    const auto font = document.child("font");
    if (!result || !font) {
        throw Error(std::string("Broken font: ") + result.description());
    }
    // The file measures in pixels: at a scale factor of 2, a size of 48 becomes 24 stage units.
    // Attributes that are absent count as 0.
    const double scale = 1 / page->scaleFactor();
    const auto measure = [scale](const pugi::xml_node& node, const char* name) {
        return node.attribute(name).as_double() * scale;
    };
    _size = measure(font, "size");
    _lineHeight = measure(font, "lineHeight");
    for (const auto& glyph : font.children("glyph")) {
        const Rectangle region = readRegion(glyph, *page);
        // A space has no picture but still needs its entry, because its advance moves the pen.
        const bool blank = region.width == 0 || region.height == 0;
        addGlyph(glyph.attribute("code").as_uint(),
            {blank ? nullptr : std::make_shared<Texture>(*page, region), measure(glyph, "offsetX"),
                measure(glyph, "offsetY"), measure(glyph, "advance")});
    }
    for (const auto& kerning : font.children("kerning")) {
        addKerning(
            kerning.attribute("first").as_uint(), kerning.attribute("second").as_uint(), measure(kerning, "amount"));
    }
}

void BitmapFont::addGlyph(char32_t character, Glyph glyph) { _glyphs[character] = std::move(glyph); }

void BitmapFont::addKerning(char32_t first, char32_t second, double amount) { _kernings[{first, second}] = amount; }

// The order of the pair matters, and pairs that aren't listed get 0.
double BitmapFont::kerning(char32_t first, char32_t second) const {
    const auto found = _kernings.find({first, second});
    return found == _kernings.end() ? 0 : found->second;
}

GlyphRun BitmapFont::set(std::u32string_view text, bool fromTheRight) {
    std::u32string characters(text);
    if (fromTheRight) {
        // Reversed first, so that the pen can always go from left to right; kerning then sees the
        // left neighbour as the first of the pair.
        std::ranges::reverse(characters);
    }
    GlyphRun run;
    char32_t previous = 0;
    for (const char32_t character : characters) {
        if (const auto found = _glyphs.find(character); found != _glyphs.end()) {
            run.advance += previous ? kerning(previous, character) : 0;
            const Glyph& glyph = found->second;
            // The map keeps its elements in place when it grows, so the pointer holds as long as
            // the font does.
            run.glyphs.push_back({&glyph, {run.advance, 0}});
            if (glyph.texture) {
                // A picture may reach beyond its advance: with the pen at 10, an offset of 1 and a
                // width of 12, right is 23.
                run.right = std::max(run.right, run.advance + glyph.offsetX + glyph.texture->width());
            }
            run.advance += glyph.advance;
            // Characters that are left out don't get here, so their neighbours are kerned with
            // each other.
            previous = character;
        }
    }
    return run;
}
