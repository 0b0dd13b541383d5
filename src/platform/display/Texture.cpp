/*
 * Textures are views of a shared page: several can show the same pixels, in part or at another
 * scale. _pixels stays in pixels of the page, and the scale factor turns it into stage units.
 * Writing or releasing through one view therefore shows in the others.
 */
#include "display/Texture.h"

#include "display/Bitmap.h"
#include "display/TexturePage.h"

Texture::Texture(const Bitmap& bitmap, double scaleFactor)
    : _page(std::make_shared<TexturePage>(bitmap)),
      _scaleFactor(scaleFactor), _pixels{0, 0, double(bitmap.width), double(bitmap.height)} {}

Texture::Texture(int width, int height, double scaleFactor)
    : _page(std::make_shared<TexturePage>(width, height)),
      _scaleFactor(scaleFactor), _pixels{0, 0, double(width), double(height)} {}

// At a factor of 2, a region at x 10 of a whole that begins at pixel 100 starts at pixel 120.
Texture::Texture(const Texture& whole, const Rectangle& region)
    : _page(whole._page),
      _scaleFactor(whole._scaleFactor), _pixels{whole._pixels.x + region.x * _scaleFactor,
                                            whole._pixels.y + region.y * _scaleFactor, region.width * _scaleFactor,
                                            region.height * _scaleFactor} {}

void Texture::write(int x, int y, const Bitmap& bitmap) {
    _page->write(static_cast<int>(_pixels.x) + x, static_cast<int>(_pixels.y) + y, bitmap);
}

void Texture::writeRows(const Bitmap& bitmap, int first, int count) { _page->writeRows(bitmap, first, count); }

void Texture::release() { _page->release(); }
