/*
 * Keeps a colour and an alpha for each corner of a box and hands them to the renderer.
 */
#include "display/Quad.h"

#include "display/Renderer.h"

Quad::Quad(double width, double height, std::uint32_t color) : _box{0, 0, width, height} { setColor(color); }

void Quad::setColor(std::uint32_t color) {
    // Only the colours change; an alpha set by setCorner() stays.
    for (Color& corner : _corners) {
        corner.color = color;
    }
}

void Quad::setCorner(Corner corner, std::uint32_t color, double alpha) {
    // The enum's value is the index, so its order must match that of the corners.
    _corners[static_cast<int>(corner)] = {color, static_cast<float>(alpha)};
}

void Quad::render(Renderer& renderer, const Matrix& transform, double alpha) const {
    renderer.addQuad(transform, _box, _corners, alpha);
}
