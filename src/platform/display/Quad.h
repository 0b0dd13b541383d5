#pragma once

#include "display/Color.h"
#include "display/DisplayObject.h"

// A rectangle of one colour, or of a colour per corner that blend into each other.
class Quad : public DisplayObject {
public:
    Quad(double width, double height, std::uint32_t color = 0xFFFFFF);

    // As 0xRRGGBB; that of the top left corner, where they differ.
    std::uint32_t color() const { return _corners[0].color; }
    void setColor(std::uint32_t color);
    void setCorner(Corner corner, std::uint32_t color, double alpha = 1);

    Rectangle boundsAfter(const Matrix& transform) const override { return transform.apply(_box); }
    DisplayObject* hitTest(Point point) override { return _box.contains(point) ? this : nullptr; }
    void render(Renderer& renderer, const Matrix& transform, double alpha) const override;

protected:
    // The own rectangle, before scaling.
    const Rectangle& box() const { return _box; }
    void setBox(double width, double height) { _box = {0, 0, width, height}; }
    const CornerColors& corners() const { return _corners; }

private:
    Rectangle _box;
    CornerColors _corners;
};
