/*
 * Turns a text into placed glyphs. The constructor cuts it at line breaks into paragraphs, split
 * cuts these into blanks and pieces of words, addParagraph packs them into lines, and addLine
 * places the glyphs in drawing order. Pieces are measured at the font's own size; the factor comes
 * in when glyphs, carets and _right are stored. Pieces only view the caller's text, which must
 * last until the constructor is done. Afterwards align and moveDown shift the glyphs, but not the
 * carets.
 */
#include "display/TextLayout.h"

#include "display/Texture.h"

#include <algorithm>
#include <fribidi.h>
#include <limits>
#include <ranges>

namespace {

// Keeps a text that is exactly as wide as its field from wrapping because of rounding.
constexpr double ROUNDING = 0.001;

bool isBlank(char32_t character) { return character == ' ' || character == '\t'; }

// For each character how deep it lies in text of the other direction: odd when it is read from the right.
std::vector<FriBidiLevel> findLevels(std::u32string_view paragraph) {
    constexpr char32_t FIRST_FROM_THE_RIGHT = 0x590; // Hebrew begins here
    std::vector<FriBidiLevel> levels(paragraph.size());
    // Levels start at zero, so a text with nothing from there on skips FriBidi and is read from
    // the left.
    if (std::ranges::all_of(paragraph, [](char32_t character) { return character < FIRST_FROM_THE_RIGHT; })) {
        return levels;
    }
    const auto length = static_cast<FriBidiStrIndex>(paragraph.size());
    const std::vector<FriBidiChar> characters(paragraph.begin(), paragraph.end());
    std::vector<FriBidiCharType> types(paragraph.size());
    std::vector<FriBidiBracketType> brackets(paragraph.size());
    fribidi_get_bidi_types(characters.data(), length, types.data());
    fribidi_get_bracket_types(characters.data(), length, types.data(), brackets.data());
    // That of the first letter. But a name in the middle of the game's texts doesn't turn them round, wherever it stands.
    const bool isMixed = std::ranges::count(types, FriBidiCharType(FRIBIDI_TYPE_LTR)) > 0;
    FriBidiParType direction = isMixed ? FRIBIDI_PAR_LTR : FRIBIDI_PAR_ON;
    [[maybe_unused]] const auto highest =
        fribidi_get_par_embedding_levels_ex(types.data(), brackets.data(), length, &direction, levels.data());
    return levels;
}

} // namespace

TextLayout::TextLayout(
    std::u32string_view text, BitmapFont& font, double size, double width, bool wordWrap, bool typed)
    : _typed(typed) {
    const Scale scale{size / font.size(), font};
    const double room = wordWrap ? (width + ROUNDING) / scale.factor : std::numeric_limits<double>::infinity();
    while (true) {
        // Without a break find_first_of gives npos, and min takes the rest. An empty text still
        // gets one line, and so does the nothing behind a final break.
        const std::size_t end = std::min(text.find_first_of(U"\r\n"), text.size());
        addParagraph(split(text.substr(0, end), font), scale, room);
        if (end == text.size()) {
            break;
        }
        text.remove_prefix(end + (text.substr(end, 2) == U"\r\n" ? 2 : 1));
    }
    _height = _lines.size() * scale.lineHeight();
    _fits = _fits && _right <= width + ROUNDING;
}

void TextLayout::align(HorizontalAlign align, double width) {
    const double share = align == HorizontalAlign::LEFT ? 0 : align == HorizontalAlign::CENTER ? 0.5 : 1;
    // Stands in as the start of a next line, so that the last one has an end like the others.
    _lines.push_back(_glyphs.size());
    for (std::size_t line = 0; line + 1 < _lines.size(); ++line) {
        const std::size_t end = _lines[line + 1];
        if (end > _lines[line]) {
            // The last glyph is the rightmost, as they lie in drawing order. Lines are expected to
            // begin at 0: centring one of 60 in 100 moves it by 20, and doing it again would add
            // 10.
            const double distance = (width - _glyphs[end - 1].box.right()) * share;
            for (std::size_t i = _lines[line]; i < end; ++i) {
                _glyphs[i].box.x += distance;
            }
        }
    }
    _lines.pop_back();
}

void TextLayout::moveDown(double distance) {
    for (PlacedGlyph& glyph : _glyphs) {
        glyph.box.y += distance;
    }
}

std::vector<TextLayout::Piece> TextLayout::split(std::u32string_view paragraph, BitmapFont& font) {
    const auto levels = findLevels(paragraph);
    std::vector<Piece> pieces;
    for (std::size_t begin = 0, end = 0; begin < paragraph.size(); begin = end) {
        const bool blank = isBlank(paragraph[begin]);
        do {
            // A blank is a piece of one character; a word goes on until a blank or a change of
            // level.
            ++end;
        } while (!blank && end < paragraph.size() && !isBlank(paragraph[end]) && levels[end] == levels[begin]);
        Piece piece{paragraph.substr(begin, end - begin), levels[begin], blank};
        piece.glyphs = font.set(blank ? U" " : piece.text, piece.level % 2 != 0);
        piece.kerning = begin > 0 ? font.kerning(paragraph[begin - 1], paragraph[begin]) : 0;
        pieces.push_back(std::move(piece));
    }
    return pieces;
}

void TextLayout::addParagraph(std::vector<Piece> pieces, const Scale& scale, double room) {
    std::size_t line = 0; // the first piece of the line
    std::size_t word = 0; // and of the word
    double pen = 0;
    double wordPen = 0;
    const auto startLine = [&](std::size_t piece, double piecePen) {
        addLine({&pieces[line], piece - line}, scale);
        line = word = piece;
        // What was already measured of the word moves along: with the pen at 55 and the word begun
        // at 35, its next piece starts at 20.
        pen -= piecePen;
        wordPen = 0;
    };
    for (std::size_t i = 0; i < pieces.size();) {
        const Piece& piece = pieces[i];
        const double start = pen + (i > line ? piece.kerning : 0);
        const bool aloneOnLine = i == line && piece.text.size() == 1;
        // Blanks may hang over the edge, as they aren't drawn at the end of a line. A single
        // character that begins a line is taken however wide it is, or the loop would never end.
        if (piece.blank || aloneOnLine || start + piece.glyphs.right <= room) {
            pen = start + piece.glyphs.advance;
            ++i;
            if (piece.blank) {
                word = i;
                wordPen = pen;
            }
        } else if (word > line) {
            startLine(word, wordPen);
        } else { // a word that is wider than a line
            _fits = false;
            const std::size_t fitting = countFitting(piece, scale.font, room - start);
            // Nothing fits behind the earlier pieces of this word, so this one is tried again on a
            // new line.
            if (fitting == 0 && i > line) {
                startLine(i, pen);
            } else {
                // tear inserts into the vector, which leaves the reference piece invalid. The next
                // round fetches it again, now short enough to be placed.
                tear(pieces, i, std::max<std::size_t>(fitting, 1), scale.font);
            }
        }
    }
    // An empty paragraph has no piece to index, but still gets its line.
    addLine({pieces.data() + line, pieces.size() - line}, scale);
    // This caret also stands before the line break that follows: a, a break and b have four
    // carets, two from addCarets and two from here.
    if (_typed) {
        const bool fromTheRight = !pieces.empty() && pieces.front().level % 2 != 0;
        _carets.push_back(
            {fromTheRight ? 0 : pen * scale.factor, (_lines.size() - 1) * scale.lineHeight(), 0, scale.lineHeight()});
    }
}

std::size_t TextLayout::countFitting(const Piece& piece, BitmapFont& font, double room) {
    // The whole piece is known not to fit, so at most one character less is tried. Counts begin at
    // 1, so the index of the first that is too wide is the number that fits: 3 when three of five
    // do. The binary search needs widths that don't shrink as characters are added.
    const auto counts = std::views::iota(std::size_t(1), piece.text.size());
    const auto tooMany = std::ranges::partition_point(counts,
        [&](std::size_t count) { return font.set(piece.text.substr(0, count), piece.level % 2 != 0).right <= room; });
    return static_cast<std::size_t>(tooMany - counts.begin());
}

void TextLayout::tear(std::vector<Piece>& pieces, std::size_t index, std::size_t count, BitmapFont& font) {
    Piece& first = pieces[index];
    // Taken before first is shortened. As count is below the length, the rest isn't empty.
    Piece rest{first.text.substr(count), first.level, false};
    first.text = first.text.substr(0, count);
    for (Piece* const part : {&first, &rest}) {
        part->glyphs = font.set(part->text, part->level % 2 != 0);
    }
    pieces.insert(pieces.begin() + static_cast<std::ptrdiff_t>(index) + 1, std::move(rest));
}

void TextLayout::addLine(std::span<Piece> pieces, const Scale& scale) {
    const double top = _lines.size() * scale.lineHeight() + scale.font.offsetY() * scale.factor;
    _lines.push_back(_glyphs.size());
    double pen = 0;
    for (Piece* const piece : inDrawingOrder(pieces)) {
        pen += piece != &pieces.front() ? piece->kerning : 0;
        piece->pen = pen;
        _right = std::max(_right, (pen + piece->glyphs.right) * scale.factor);
        for (const auto& [glyph, start] : piece->glyphs.glyphs) {
            if (glyph->texture) {
                const Texture& texture = *glyph->texture;
                _glyphs.push_back({glyph->texture,
                    {(pen + start.x + glyph->offsetX) * scale.factor, top + (start.y + glyph->offsetY) * scale.factor,
                        texture.width() * scale.factor, texture.height() * scale.factor}});
            }
        }
        pen += piece->glyphs.advance;
    }
    if (_typed) {
        addCarets(pieces, scale);
    }
}

void TextLayout::addCarets(std::span<const Piece> pieces, const Scale& scale) {
    double end = 0; // of the piece before, for the blanks that end a line and are not drawn
    for (const Piece& piece : pieces) {
        const bool fromTheRight = piece.level % 2 != 0;
        // Blanks that weren't drawn have no pen from addLine, so they follow the piece before.
        const double pen = piece.blank && !fromTheRight ? end : piece.pen;
        for (std::size_t i = 0; i < piece.text.size(); ++i) {
            const double passed = scale.font.set(piece.text.substr(0, i), fromTheRight).advance;
            // Read from the right, the place before a character is on its right: three of 10 each
            // give 30, 20 and 10.
            const double x = pen + (fromTheRight ? piece.glyphs.advance - passed : passed);
            _carets.push_back({x * scale.factor, (_lines.size() - 1) * scale.lineHeight(), 0, scale.lineHeight()});
        }
        end = pen + piece.glyphs.advance;
    }
}

// All is drawn from left to right, so what is read from the right is turned round, the deepest first.
std::vector<TextLayout::Piece*> TextLayout::inDrawingOrder(std::span<Piece> pieces) {
    while (!pieces.empty() && pieces.back().blank) {
        pieces = pieces.first(pieces.size() - 1);
    }
    std::vector<Piece*> order;
    int deepest = 0;
    for (Piece& piece : pieces) {
        order.push_back(&piece);
        deepest = std::max(deepest, piece.level);
    }
    // Pieces W X Y Z with levels 1, 2, 2, 1 become W Y X Z at level 2 and Z X Y W at level 1, so
    // the inner two run from the left again.
    for (int level = deepest; level > 0; --level) {
        const auto lies = [level](const Piece* piece) { return piece->level >= level; };
        for (auto begin = std::ranges::find_if(order, lies); begin != order.end();) {
            const auto end = std::find_if_not(begin, order.end(), lies);
            std::reverse(begin, end);
            begin = std::find_if(end, order.end(), lies);
        }
    }
    return order;
}
