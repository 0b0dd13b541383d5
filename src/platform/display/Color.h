#pragma once

#include <array>
#include <cstdint>

// 0xRRGGBB and how opaque it is.
struct Color {
    std::uint32_t color = 0xFFFFFF;
    float alpha = 1;

    bool operator==(const Color&) const = default;
};

enum class Corner { TOP_LEFT, TOP_RIGHT, BOTTOM_LEFT, BOTTOM_RIGHT };
using CornerColors = std::array<Color, 4>;
