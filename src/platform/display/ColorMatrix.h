#pragma once

#include <array>
#include <cstdint>

// Turns each colour into another: red, green, blue and alpha of the result are one row each, the amounts of the
// old red, green, blue and alpha and a constant, all between 0 and 1. Adjustments follow one another.
struct ColorMatrix {
    std::array<float, 20> values{1, 0, 0, 0, 0, /**/ 0, 1, 0, 0, 0, /**/ 0, 0, 1, 0, 0, /**/ 0, 0, 0, 1, 0};

    // Adds the amount, between -1 and 1, to red, green and blue.
    ColorMatrix& adjustBrightness(double amount);
    // -1 is grey, 0 as it was, 1 twice as colourful.
    ColorMatrix& adjustSaturation(double amount);
    // Goes towards shades of the colour, all the way with 1.
    ColorMatrix& tint(std::uint32_t color, double amount = 1);
    // Multiplies red, green and blue.
    ColorMatrix& adjustIntensity(double factor);

    // First `inner`, then `outer`.
    friend ColorMatrix operator*(const ColorMatrix& outer, const ColorMatrix& inner);
    bool operator==(const ColorMatrix&) const = default;
};
