#pragma once

#include "display/Quad.h"

class Texture;

// Shows a texture, as large as the first one that it was given. Colours are multiplied in. Without a texture, as when
// its file is broken, it shows nothing.
class Image : public Quad {
public:
    explicit Image(std::shared_ptr<Texture> texture);

    const std::shared_ptr<Texture>& texture() const { return _texture; }
    // The size stays, until the image is fitted.
    void setTexture(std::shared_ptr<Texture> texture) { _texture = std::move(texture); }
    void fitToTexture();

    // Off: enlarged pixels keep their edges.
    void setSmooth(bool smooth) { _smooth = smooth; }

    void render(Renderer& renderer, const Matrix& transform, double alpha) const override;

private:
    std::shared_ptr<Texture> _texture;
    bool _smooth = true;
};
