/*
 * Lays out text in a box and draws it, putting the work off until a result is asked for. Setters
 * that affect the layout clear _laidOut, and whatever depends on the layout calls layOut() first.
 * With the system font, the glyph pictures are chosen by their size on the screen, apart from the
 * size in the field's units, so render() may change the font and lay out again.
 */
#include "display/TextField.h"

#include "display/Renderer.h"
#include "display/SystemFont.h"
#include "display/SystemFonts.h"
#include "runtime/Single.h"
#include "runtime/Text.h"

#include <cmath>

TextField::TextField(double width, double height, std::string text)
    : _text(std::move(text)), _width(width), _height(height) {
    setSystemFont(_fontSize);
}

void TextField::setFont(std::shared_ptr<BitmapFont> font, double size) {
    change(_font, font);
    change(_fontSize, size);
    _systemFont = false;
}

void TextField::setSystemFont(double size, bool bold) {
    change(_fontSize, size);
    change(_bold, bold);
    change(_systemFont, true);
    // Repeating the same settings on a laid-out field keeps the font that render() has chosen for
    // the screen.
    if (!_laidOut) {
        chooseSystemFont(size);
    }
}

double TextField::height() const {
    if (!_autoHeight) {
        return _height;
    }
    layOut();
    return _layout.height();
}

double TextField::shownSize() const {
    layOut();
    return _shownSize;
}

Rectangle TextField::textBounds() const {
    layOut();
    Rectangle bounds;
    for (const auto& glyph : _layout.glyphs()) {
        bounds = bounds.united(glyph.box);
    }
    return bounds;
}

std::vector<Rectangle> TextField::carets() const {
    layOut();
    // A layout of its own that is never aligned, so its lines begin at the left whatever the
    // field's alignment.
    return TextLayout(decodeUtf8(_text), *_font, _shownSize, _width, _wordWrap, true).carets();
}

Rectangle TextField::boundsAfter(const Matrix& transform) const {
    return transform.apply(Rectangle{0, 0, _width, height()});
}

DisplayObject* TextField::hitTest(Point point) {
    return Rectangle{0, 0, _width, height()}.contains(point) ? this : nullptr;
}

void TextField::render(Renderer& renderer, const Matrix& transform, double alpha) const {
    layOut();
    if (_systemFont) {
        const double pixels = _shownSize * renderer.pixelsPerUnit(transform);
        const double enlarged = pixels / _font->size();
        // Pictures of 20 pixels shown at 22 are enlarged 1.1 times and stay; at 30 it would be
        // 1.5, and a font of 30 pixels is taken.
        if (enlarged < 0.8 || enlarged > 1.2) { // its pictures would look coarse
            chooseSystemFont(pixels);
            layOut();
        }
    }
    CornerColors corners;
    corners.fill({_color, 1});
    for (const auto& glyph : _layout.glyphs()) {
        renderer.addQuad(transform, glyph.box, corners, alpha, *glyph.texture, true);
    }
}

void TextField::layOut() const {
    if (std::exchange(_laidOut, true)) {
        return;
    }
    const std::u32string characters = decodeUtf8(_text);
    bool tearWords = false;
    const auto tryOut = [&](double size) {
        _shownSize = size;
        _layout = TextLayout(characters, *_font, size, _width, _wordWrap);
        // Once words may be torn, just the height counts. Each try leaves its result in _layout
        // and _shownSize.
        return (_layout.fits() || tearWords) && _layout.height() <= _height;
    };
    const auto findFitting = [&] {
        double fitting = 0;
        double tooLarge = _fontSize;
        // Halves the range until it is at most 0.25: from 40 that takes 8 tries. The lower end is
        // returned, as the upper one didn't fit.
        while (tooLarge - fitting > 0.25) {
            const double middle = (fitting + tooLarge) / 2;
            (tryOut(middle) ? fitting : tooLarge) = middle;
        }
        return fitting;
    };
    if (!tryOut(_fontSize) && _shrinkToFit) {
        double fitting = findFitting();
        // From a size of 60, this happens below 20. The search then runs again with the looser
        // test.
        tearWords = _wordWrap && fitting < _fontSize / 3; // rather than to write them too small to be read
        if (tearWords) {
            fitting = findFitting();
        }
        // The last try of the search may have been one that was too large, so the layout is made
        // again at the size found.
        tryOut(fitting);
    }
    _layout.align(_horizontalAlign, _width);
    if (!_autoHeight && _verticalAlign != VerticalAlign::TOP) {
        // Negative when the text is higher than the box: centred text then sticks out equally
        // above and below.
        const double free = _height - _layout.height();
        _layout.moveDown(_verticalAlign == VerticalAlign::CENTER ? free / 2 : free);
    }
}

void TextField::chooseSystemFont(double pixels) const {
    constexpr double SMALLEST = 6;
    constexpr double LARGEST = 128;
    const auto size = std::lround(std::clamp(pixels, SMALLEST, LARGEST));
    const std::shared_ptr<BitmapFont> font = single<SystemFonts>().find(static_cast<int>(size), _bold);
    // Beyond the limits the same font comes back, for instance at 200 and 300 pixels, and the
    // layout stays valid.
    if (font != _font) {
        _font = font;
        _laidOut = false;
    }
}
