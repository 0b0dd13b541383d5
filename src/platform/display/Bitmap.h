#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// A picture in memory: red, green, blue and alpha of each pixel, a byte each, the colours multiplied by alpha.
struct Bitmap {
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> pixels;

    Bitmap() = default;
    Bitmap(int width, int height) : width(width), height(height), pixels(std::size_t(width) * height * 4) {}

    // Of a PNG or JPG file; none when it is broken or cut, or larger than a texture can be. Any thread may decode.
    static std::optional<Bitmap> decode(std::string_view file);

    // The colour as 0xRRGGBB, as it is seen on black.
    std::uint32_t colorAt(int x, int y) const;

    // Throws an Error when the file can't be written.
    void savePng(const std::string& path) const;
};
