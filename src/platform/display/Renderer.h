#pragma once

#include "display/Color.h"
#include "display/Matrix.h"

#include <memory>
#include <optional>
#include <vector>

class DisplayObject;
class Texture;
struct Bitmap;

// Draws quads, as many as possible in one call.
class Renderer {
public:
    void addQuad(const Matrix& transform, const Rectangle& box, const CornerColors& corners, double alpha);
    void addQuad(const Matrix& transform, const Rectangle& box, const CornerColors& corners, double alpha,
        const Texture& texture, bool smooth);
};
