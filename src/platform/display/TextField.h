#pragma once

#include "display/DisplayObject.h"
#include "display/TextLayout.h"

#include <cstdint>
#include <string>

enum class VerticalAlign { TOP, CENTER, BOTTOM };

// Text in a box. It is laid out anew only when its text, font, size or box has changed.
class TextField : public DisplayObject {
public:
    // Black, in the system font.
    TextField(double width, double height, std::string text = {});

    const std::string& text() const { return _text; }
    void setText(const std::string& text) { change(_text, text); }

    void setFont(std::shared_ptr<BitmapFont> font, double size);
    // Knows every script, and shows a box for what no typeface of the machine has.
    void setSystemFont(double size, bool bold = false);
    // As it is written, after it has shrunk to fit.
    double shownSize() const;

    std::uint32_t color() const { return _color; }
    void setColor(std::uint32_t color) { _color = color; }

    void setHorizontalAlign(HorizontalAlign align) { change(_horizontalAlign, align); }
    void setVerticalAlign(VerticalAlign align) { change(_verticalAlign, align); }

    // Off: only the text's own line breaks end a line, and one that is too long sticks out.
    void setWordWrap(bool wordWrap) { change(_wordWrap, wordWrap); }
    // Takes the largest size, up to that of the font, at which the text fits into the box.
    void setShrinkToFit(bool shrinkToFit) { change(_shrinkToFit, shrinkToFit); }
    // The height follows the lines.
    void setAutoHeight(bool autoHeight) { change(_autoHeight, autoHeight); }

    // The box, without the scale.
    double width() const override { return _width; }
    void setWidth(double width) override { change(_width, width); }
    double height() const override;
    void setHeight(double height) override { change(_height, height); }

    // What the characters cover, in the field's coordinates.
    Rectangle textBounds() const;

    // Where a caret stands before each character of a text that begins at the left, and behind the last one: lines
    // without a width.
    std::vector<Rectangle> carets() const;

    Rectangle boundsAfter(const Matrix& transform) const override;
    DisplayObject* hitTest(Point point) override;
    void render(Renderer& renderer, const Matrix& transform, double alpha) const override;

private:
    template <class Value>
    void change(Value& value, const Value& newValue) {
        if (value != newValue) {
            value = newValue;
            _laidOut = false;
        }
    }

    void layOut() const;
    void chooseSystemFont(double pixels) const;

    std::string _text;
    double _width;
    double _height;
    double _fontSize = 12;
    std::uint32_t _color = 0;
    HorizontalAlign _horizontalAlign = HorizontalAlign::CENTER;
    VerticalAlign _verticalAlign = VerticalAlign::CENTER;
    bool _wordWrap = true;
    bool _shrinkToFit = false;
    bool _autoHeight = false;
    bool _systemFont = false;
    bool _bold = false;

    // Worked out when they are needed.
    mutable std::shared_ptr<BitmapFont> _font;
    mutable TextLayout _layout;
    mutable double _shownSize = 0;
    mutable bool _laidOut = false;
};
