#pragma once

#include "display/DisplayObject.h"

#include <cstdint>
#include <string>

class BitmapFont;
class Texture;

enum class HorizontalAlign { LEFT, CENTER, RIGHT };
enum class VerticalAlign { TOP, CENTER, BOTTOM };

// Text in a box, wrapped at the box's width. It is laid out anew only when its text, font, size or box has changed.
class TextField : public DisplayObject {
public:
    // In the system font.
    TextField(double width, double height, std::string text = {});

    const std::string& text() const { return _text; }
    void setText(std::string text);

    void setFont(std::shared_ptr<const BitmapFont> font, double size);
    // Knows every script, and shows a box for what it does not know.
    void setSystemFont(double size, bool bold = false);
    double fontSize() const { return _fontSize; }

    std::uint32_t color() const { return _color; }
    void setColor(std::uint32_t color) { _color = color; }

    void setHorizontalAlign(HorizontalAlign align);
    void setVerticalAlign(VerticalAlign align);

    // Uses a smaller size where the text would not fit into the box.
    void setShrinkToFit(bool shrink);
    // The height follows the lines.
    void setAutoHeight(bool autoHeight);

    // The box. The scale is no part of it.
    double width() const override { return _width; }
    void setWidth(double width) override;
    double height() const override;
    void setHeight(double height) override;

    // What the characters cover, in the field's coordinates.
    Rectangle textBounds() const;

    Rectangle boundsAfter(const Matrix& transform) const override;
    DisplayObject* hitTest(Point point) override;
    void render(Renderer& renderer, const Matrix& transform, double alpha) const override;

private:
    struct PlacedGlyph {
        std::shared_ptr<Texture> texture;
        Rectangle box;
    };

    void layOut() const;

    std::string _text;
    std::shared_ptr<const BitmapFont> _font;
    double _fontSize = 12;
    std::uint32_t _color = 0;
    HorizontalAlign _horizontalAlign = HorizontalAlign::CENTER;
    VerticalAlign _verticalAlign = VerticalAlign::CENTER;
    bool _shrinkToFit = false;
    bool _autoHeight = false;
    double _width;
    mutable double _height;
    mutable bool _laidOut = false;
    mutable std::vector<PlacedGlyph> _glyphs;
};
