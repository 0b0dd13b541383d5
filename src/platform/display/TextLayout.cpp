#include "display/TextLayout.h"

#include "display/BitmapFont.h"
#include "display/Texture.h"

#include <algorithm>

namespace {

constexpr double ROUNDING = 0.001;

bool isBlank(char32_t character) { return character == ' ' || character == '\t'; }

bool isRightToLeft(char32_t character) { // Hebrew, Arabic and their neighbours
    return (character >= 0x590 && character < 0x900) || (character >= 0xFB1D && character < 0xFE00) ||
           (character >= 0xFE70 && character < 0xFEFF);
}

// Turns round what reads from right to left, since all is drawn from left to right.
std::u32string inDrawingOrder(std::u32string text) {
    auto begin = text.begin();
    while ((begin = std::find_if(begin, text.end(), &isRightToLeft)) != text.end()) {
        auto end = std::find_if_not(
            begin, text.end(), [](char32_t character) { return isRightToLeft(character) || isBlank(character); });
        while (isBlank(end[-1])) {
            --end;
        }
        std::reverse(begin, end);
        begin = end;
    }
    return text;
}

} // namespace

TextLayout::TextLayout(const std::u32string& characters, BitmapFont& font, double size, double width, bool wordWrap) {
    const std::u32string text = inDrawingOrder(characters);
    const double scale = size / font.size();
    const double lineHeight = font.lineHeight() * scale;
    double pen = 0;
    std::size_t word = 0; // the first glyph after the last blank
    double wordPen = 0;
    char32_t previous = 0;
    const auto startLine = [&](std::size_t glyph) {
        _lines.push_back(glyph);
        word = glyph;
        wordPen = pen = 0;
        previous = 0;
    };

    startLine(0);
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char32_t character = text[i];
        if (character == '\n' || character == '\r') {
            startLine(_glyphs.size());
            i += character == '\r' && text.substr(i, 2) == U"\r\n";
            continue;
        }
        const Glyph* const glyph = font.glyph(isBlank(character) ? U' ' : character);
        if (!glyph) {
            continue;
        }
        pen += previous ? font.kerning(previous, character) * scale : 0;
        previous = character;
        if (glyph->texture) {
            const Texture& texture = *glyph->texture;
            const auto rightEdge = [&] { return pen + (glyph->offsetX + texture.width()) * scale; };
            if (wordWrap && rightEdge() > width + ROUNDING && _glyphs.size() > _lines.back()) {
                // The whole word goes to the next line, or its rest where it fills a line of its own.
                const bool movesWord = word > _lines.back();
                const std::size_t first = movesWord ? word : _glyphs.size();
                const double start = movesWord ? wordPen : pen;
                const double rest = pen - start;
                _fits = _fits && movesWord;
                for (std::size_t moved = first; moved < _glyphs.size(); ++moved) {
                    _glyphs[moved].box.x -= start;
                    _glyphs[moved].box.y += lineHeight;
                }
                startLine(first);
                pen = rest;
            }
            _fits = _fits && rightEdge() <= width + ROUNDING;
            const double top = (_lines.size() - 1) * lineHeight + (glyph->offsetY + font.offsetY()) * scale;
            _glyphs.push_back({glyph->texture,
                {pen + glyph->offsetX * scale, top, texture.width() * scale, texture.height() * scale}});
        }
        pen += glyph->advance * scale;
        if (isBlank(character)) {
            word = _glyphs.size();
            wordPen = pen;
        }
    }
    _height = _lines.size() * lineHeight;
    _end = {pen, _height - lineHeight, 0, lineHeight};
}

void TextLayout::align(HorizontalAlign align, double width) {
    const double share = align == HorizontalAlign::LEFT ? 0 : align == HorizontalAlign::CENTER ? 0.5 : 1;
    _lines.push_back(_glyphs.size());
    for (std::size_t line = 0; line + 1 < _lines.size(); ++line) {
        const std::size_t end = _lines[line + 1];
        if (end > _lines[line]) {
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
