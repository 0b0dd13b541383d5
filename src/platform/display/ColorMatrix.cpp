/*
 * Each adjustment builds a small matrix of its own and multiplies it onto the left of the present
 * one, so it works on the result of all earlier ones. They return the matrix itself for chaining,
 * and their order matters.
 */
#include "display/ColorMatrix.h"

namespace {

// How bright the eye sees red, green and blue.
constexpr std::array<float, 3> LUMINANCE{0.299f, 0.587f, 0.114f};

} // namespace

ColorMatrix& ColorMatrix::adjustBrightness(double amount) {
    ColorMatrix brightness;
    for (int row = 0; row < 3; ++row) {
        brightness.values[row * 5 + 4] = static_cast<float>(amount);
    }
    return *this = brightness * *this;
}

// With -1, kept is 0 and all three rows become the luminance weights, which gives grey. The
// weights add up to 1, so greys stay as they are at any amount.
ColorMatrix& ColorMatrix::adjustSaturation(double amount) {
    ColorMatrix saturation;
    const auto kept = static_cast<float>(amount + 1);
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 3; ++column) {
            saturation.values[row * 5 + column] = (1 - kept) * LUMINANCE[column] + (row == column ? kept : 0);
        }
    }
    return *this = saturation * *this;
}

ColorMatrix& ColorMatrix::tint(std::uint32_t color, double amount) {
    ColorMatrix tint;
    const auto share = static_cast<float>(amount);
    for (int row = 0; row < 3; ++row) {
        // Row 0 takes red from bits 16 to 23, row 2 blue from the lowest. With an amount of 1,
        // white turns into exactly the colour.
        const float part = static_cast<float>(color >> (16 - 8 * row) & 0xFF) / 255;
        for (int column = 0; column < 3; ++column) {
            tint.values[row * 5 + column] = share * part * LUMINANCE[column] + (row == column ? 1 - share : 0);
        }
    }
    return *this = tint * *this;
}

ColorMatrix& ColorMatrix::adjustIntensity(double factor) {
    ColorMatrix intensity;
    for (int row = 0; row < 3; ++row) {
        // Steps of 6 hit the diagonal: 0, 7 - 1 = 6, and 12.
        intensity.values[row * 6] = static_cast<float>(factor);
    }
    return *this = intensity * *this;
}

ColorMatrix operator*(const ColorMatrix& outer, const ColorMatrix& inner) {
    ColorMatrix result;
    for (int row = 0; row < 4; ++row) {
        for (int column = 0; column < 5; ++column) {
            // Only the constant column takes the outer constant, as if both had a last row 0 0 0 0
            // 1. Brightness 0.2 followed by intensity 2 gives the constant 0.4.
            float sum = column == 4 ? outer.values[row * 5 + 4] : 0;
            for (int i = 0; i < 4; ++i) {
                sum += outer.values[row * 5 + i] * inner.values[i * 5 + column];
            }
            result.values[row * 5 + column] = sum;
        }
    }
    return result;
}
