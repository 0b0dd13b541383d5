/*
 * Turns a text into placed glyphs. The text is split into segments of one typeface and script,
 * each typeface sets its segment, and the results are joined along one growing advance. Typefaces
 * measure in parts of the font size, hence the factor _pixels. Pictures are drawn on first use,
 * packed into shared pages and remembered by typeface and index.
 */
#include "display/SystemFont.h"

#include "display/SystemFonts.h"
#include "display/Texture.h"
#include "display/Typeface.h"

#include <algorithm>
#include <hb.h>
#include <utility>

namespace {

constexpr int PAGE_SIZE = 512;
constexpr int GAP = 1; // smoothing looks beyond the edge

// Accents and the like go with the letter before them.
bool belongsToLetter(char32_t character) {
    switch (hb_unicode_general_category(hb_unicode_funcs_get_default(), character)) {
    case HB_UNICODE_GENERAL_CATEGORY_FORMAT:
    case HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK:
    case HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK:
    case HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK:
        return true;
    default:
        return false;
    }
}

} // namespace

SystemFont::SystemFont(SystemFonts& fonts, int pixels, bool bold)
    : BitmapFont(pixels, pixels * fonts.typeface(bold).lineHeight()), _fonts(fonts), _pixels(pixels), _bold(bold) {}

GlyphRun SystemFont::set(std::u32string_view text, bool fromTheRight) {
    GlyphRun run;
    auto segments = split(text);
    if (fromTheRight) {
        // Glyphs are placed from left to right, so the segment that is read last has to come
        // first. The order within a segment is left to the typeface.
        std::ranges::reverse(segments);
    }
    for (const auto& [typeface, letters] : segments) {
        for (const auto& [index, offset, advance, right] : typeface->set(letters, fromTheRight)) {
            // The run keeps a pointer into _glyphs. That holds while more are added, because a
            // std::map doesn't move its entries.
            run.glyphs.push_back({&glyph(*typeface, index), {run.advance + offset.x * _pixels, offset.y * _pixels}});
            // Not that of the picture: in whole pixels, lines would break elsewhere at another size.
            run.right = std::max(run.right, run.advance + right * _pixels);
            run.advance += advance * _pixels;
        }
    }
    return run;
}

// A new one begins with another script, and where another typeface is needed.
std::vector<SystemFont::Segment> SystemFont::split(std::u32string_view text) {
    std::vector<Segment> segments;
    hb_script_t script = HB_SCRIPT_COMMON;
    for (std::size_t i = 0; i < text.size(); ++i) {
        // A mark never begins a segment, or it would be set apart from its letter. Only at the
        // very start of a text is it treated like a letter.
        if (i > 0 && belongsToLetter(text[i])) {
            continue;
        }
        const Typeface& typeface = _fonts.typefaceFor(text[i], _bold);
        const hb_script_t own = hb_unicode_script(hb_unicode_funcs_get_default(), text[i]);
        // Spaces, digits and punctuation belong to no script and stay in the segment they are in,
        // unless they need another typeface.
        const bool neutral = own == HB_SCRIPT_COMMON || own == HB_SCRIPT_INHERITED || own == HB_SCRIPT_UNKNOWN;
        const bool sameScript = neutral || script == HB_SCRIPT_COMMON || script == own;
        if (segments.empty() || segments.back().typeface != &typeface || !sameScript) {
            // Reaches to the end of the text for now; the loop below cuts it.
            segments.push_back({&typeface, text.substr(i)});
            script = HB_SCRIPT_COMMON;
        }
        script = neutral ? script : own;
    }
    // Segments that begin at 0, 4 and 7 of 10 characters have the sizes 10, 6 and 3 and are cut to
    // 4, 3 and 3. Going upwards matters: the next one must still be uncut.
    for (std::size_t i = 1; i < segments.size(); ++i) {
        segments[i - 1].text.remove_suffix(segments[i].text.size());
    }
    return segments;
}

const Glyph& SystemFont::glyph(const Typeface& typeface, unsigned index) {
    const auto [found, isNew] = _glyphs.try_emplace({&typeface, index});
    if (isNew) {
        const auto [picture, left, top] = typeface.draw(index, _pixels);
        // The ascent is that of the program's typeface even for a glyph from another, so that all
        // share a baseline.
        const double ascent = _fonts.typeface(_bold).ascent() * _pixels;
        found->second = {picture.pixels.empty() ? nullptr : place(picture), double(left), ascent - top};
    }
    return found->second;
}

std::shared_ptr<Texture> SystemFont::place(const Bitmap& picture) {
    // At _x = 500 a picture 20 wide would end at 520, beyond 512, so it begins a new row below the
    // highest picture of this one.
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
