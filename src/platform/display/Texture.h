#pragma once

#include "display/Rectangle.h"

#include <memory>

struct Bitmap;
class TexturePage;

// A picture, or a part of one, that is ready to be drawn. Sizes are in stage units: pixels / scale factor.
class Texture {
public:
    explicit Texture(const Bitmap& bitmap, double scaleFactor = 1);
    // Of so many pixels, to be written.
    Texture(int width, int height, double scaleFactor);
    // The pixels of another texture, drawn larger or smaller.
    Texture(const Texture& whole, double scaleFactor)
        : _page(whole._page), _scaleFactor(scaleFactor), _pixels(whole._pixels) {}
    // A part of another texture: it shares the pixels.
    Texture(const Texture& whole, const Rectangle& region);

    double width() const { return _pixels.width / _scaleFactor; }
    double height() const { return _pixels.height / _scaleFactor; }
    double scaleFactor() const { return _scaleFactor; }

    // Changes a part of the pixels.
    void write(int x, int y, const Bitmap& bitmap);

    // Some of the rows of a picture that is as large as this one.
    void writeRows(const Bitmap& bitmap, int first, int count);

    // Frees the memory of the whole picture at once: its textures keep their size and draw nothing.
    void release();

    // For the renderer: where the pixels are.
    const TexturePage& page() const { return *_page; }
    const Rectangle& pixels() const { return _pixels; }

private:
    std::shared_ptr<TexturePage> _page;
    double _scaleFactor;
    Rectangle _pixels;
};
