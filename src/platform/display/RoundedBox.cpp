/*
 * Computes one small picture with four corners around a single middle row and column, then cuts it
 * into nine images and stretches them to the size of the box. The corners keep one pixel per unit,
 * while the middle parts can be stretched since their pixels don't change in that direction.
 * Everything happens in the constructor, and the images stay as children.
 */
#include "display/RoundedBox.h"

#include "display/Bitmap.h"
#include "display/Image.h"
#include "display/Texture.h"

#include <cmath>

namespace {

// How much of a pixel the shape covers whose edge is so far away.
double coverage(double distanceInside, double softness) {
    // On the edge itself this is 0.5. A sharp edge fades over one pixel: 0.25 inside gives 0.75.
    // With a softness of 4 it fades from -4 to 4, and 2 inside gives 0.75 too, which the curve
    // below turns into 0.84.
    const double share = std::clamp(distanceInside / (2 * std::max(softness, 0.5)) + 0.5, 0.0, 1.0);
    return softness > 0 ? share * share * (3 - 2 * share) : share;
}

// One corner after the other, with a single row and column between them.
Bitmap drawCorners(const RoundedBox::Style& style, int corner) {
    Bitmap picture(2 * corner + 1, 2 * corner + 1);
    for (int y = 0; y < picture.height; ++y) {
        for (int x = 0; x < picture.width; ++x) {
            // From the middle of the corner's circle.
            const double right = std::abs(x - corner) + style.softness + style.radius - corner;
            const double down = std::abs(y - corner) + style.softness + style.radius - corner;
            // The distance to the edge, positive inside. Beyond the circle's middle in both
            // directions the arc counts, elsewhere the nearer straight side. The last term matters
            // when both are negative: with radius 0, border 3 and corner 4 the middle pixel has -4
            // twice, and so lies 4 inside.
            const double inside = style.radius - std::hypot(std::max(right, 0.0), std::max(down, 0.0)) -
                                  std::min(std::max(right, down), 0.0);
            const double opacity = coverage(inside, style.softness);
            // The share of the fill against the border, whose inner edge stays sharp even if the
            // outer one is soft.
            const double filled = style.border > 0 ? coverage(inside - style.border, 0) : 1;
            std::uint8_t* const pixel = &picture.pixels[(std::size_t(y) * picture.width + x) * 4];
            for (int part = 0; part < 3; ++part) {
                const int shift = 16 - 8 * part;
                const double color = filled * (style.color >> shift & 0xFF);
                const double border = (1 - filled) * (style.borderColor >> shift & 0xFF);
                // Multiplied by the opacity, as the Renderer blends it.
                pixel[part] = static_cast<std::uint8_t>(std::lround(opacity * (color + border)));
            }
            pixel[3] = static_cast<std::uint8_t>(std::lround(opacity * 255));
        }
    }
    return picture;
}

} // namespace

RoundedBox::RoundedBox(double width, double height, const Style& style) {
    // The middle row and column must lie deep enough to be full colour: one pixel past the
    // border's inner edge, and past the fading. Otherwise stretching them would spread a
    // half-covered pixel across the box.
    const double reach = std::max({style.radius, style.border + 1, style.softness});
    // Whole pixels, so the cuts fall between them. Radius 20, border 2 and softness 4 give 24: the
    // picture is 49 pixels wide, cut at 24 and 25.
    const double corner = std::ceil(reach + style.softness);
    const Texture picture(drawCorners(style, static_cast<int>(corner)));
    const double from[] = {0, corner, corner + 1};
    const double size[] = {corner, 1, corner};
    const double left = -style.softness;
    const double right = width + style.softness;
    const double bottom = height + style.softness;
    // The fading sticks out of the box: with the numbers above the cuts are at -4, 20, width - 20
    // and width + 4. The box needs at least 40 each way there, or the corners would overlap.
    const double x[] = {left, left + corner, right - corner, right};
    const double y[] = {left, left + corner, bottom - corner, bottom};
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 3; ++column) {
            const auto part = create<Image>(
                std::make_shared<Texture>(picture, Rectangle{from[column], from[row], size[column], size[row]}));
            part->setPosition(x[column], y[row]);
            part->setWidth(x[column + 1] - x[column]);
            part->setHeight(y[row + 1] - y[row]);
            addChild(part);
        }
    }
}
