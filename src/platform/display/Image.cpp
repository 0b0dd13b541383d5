/*
 * Draws a texture into the box and with the corner colours of Quad; the box takes the texture's
 * size only in fitToTexture().
 */
#include "display/Image.h"

#include "display/Renderer.h"
#include "display/Texture.h"

Image::Image(std::shared_ptr<Texture> texture) : Quad(0, 0), _texture(std::move(texture)) { fitToTexture(); }

void Image::fitToTexture() {
    // Without a texture the box stays as it was, 0 by 0 at first.
    if (_texture) {
        setBox(_texture->width(), _texture->height());
    }
}

void Image::render(Renderer& renderer, const Matrix& transform, double alpha) const {
    if (_texture) {
        renderer.addQuad(transform, box(), corners(), alpha, *_texture, _smooth);
    }
}
