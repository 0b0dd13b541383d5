#include "display/Image.h"

#include "display/Renderer.h"
#include "display/Texture.h"

Image::Image(std::shared_ptr<Texture> texture)
    : Quad(texture->width(), texture->height()), _texture(std::move(texture)) {}

void Image::fitToTexture() { setBox(_texture->width(), _texture->height()); }

void Image::render(Renderer& renderer, const Matrix& transform, double alpha) const {
    renderer.addQuad(transform, box(), corners(), alpha, *_texture, _smooth);
}
