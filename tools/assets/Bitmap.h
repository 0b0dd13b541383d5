#pragma once

#include <cstdint>
#include <memory>
#include <string>

typedef struct _cairo_surface cairo_surface_t;

struct Box {
    int x = 0, y = 0, width = 0, height = 0;

    bool empty() const { return width <= 0 || height <= 0; }
};

// A picture in memory. A pixel is 0xAARRGGBB, its colours multiplied by its alpha.
class Bitmap {
public:
    Bitmap() = default;
    Bitmap(int width, int height);

    int width() const { return _width; }
    int height() const { return _height; }
    std::uint32_t* row(int y) { return _pixels.get() + static_cast<std::size_t>(y) * _width; }
    const std::uint32_t* row(int y) const { return _pixels.get() + static_cast<std::size_t>(y) * _width; }

    // A surface over these pixels, for drawing with cairo.
    std::unique_ptr<cairo_surface_t, void (*)(cairo_surface_t*)> surface();

    // The smallest box that holds all that can be seen.
    Box visibleBox() const;
    Bitmap cut(const Box& box) const;
    // The average of each square of `factor` × `factor` pixels.
    Bitmap reduced(int factor) const;
    void paste(const Bitmap& picture, int x, int y);

    // PNG, or JPEG by the ending of the name.
    void save(const std::string& path) const;
    // With an effort from 0 to 9 to make it small.
    std::string toPng(int effort) const;

private:
    int _width = 0;
    int _height = 0;
    std::unique_ptr<std::uint32_t[]> _pixels;
};
