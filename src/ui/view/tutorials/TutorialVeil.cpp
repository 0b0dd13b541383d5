/*
 * Lays a half transparent picture over its whole area and cuts holes into it. draw() scales and
 * centres the picture, and addHole() converts a hole from the veil's coordinates to the picture's
 * with the scale and position of that moment. So draw() has to come first, and after a change of
 * size the holes have to be cleared and added again.
 */
#include "view/tutorials/TutorialVeil.h"

#include "assets/Assets.h"
#include "display/Bitmap.h"
#include "display/ImageWithHoles.h"
#include "display/Texture.h"

#include <cmath>

namespace {

// Transparent inside a rounded rectangle that fills the bitmap up to a margin.
std::shared_ptr<Texture> roundHole(double width, double height, double radius, double margin) {
    constexpr double SOFTNESS = 5;
    Bitmap shape(static_cast<int>(width + 2 * margin), static_cast<int>(height + 2 * margin));
    for (int y = 0; y < shape.height; ++y) {
        for (int x = 0; x < shape.width; ++x) {
            // How far the pixel's centre lies beyond the centre of the nearest corner's circle,
            // negative if it is nearer the middle.
            const double dx = std::abs(x + 0.5 - shape.width / 2.0) - width / 2 + radius;
            const double dy = std::abs(y + 0.5 - shape.height / 2.0) - height / 2 + radius;
            const double distance =
                std::hypot(std::max(dx, 0.0), std::max(dy, 0.0)) + std::min(std::max(dx, dy), 0.0) - radius;
            // The edge itself is half opaque. Opacity falls to 0 at 2.5 pixels inside it and
            // reaches 1 at 2.5 outside, well within the margin of 8.
            const double opacity = std::clamp(distance / SOFTNESS + 0.5, 0.0, 1.0);
            std::fill_n(
                shape.pixels.begin() + (y * shape.width + x) * 4, 4, static_cast<std::uint8_t>(opacity * 255));
        }
    }
    return std::make_shared<Texture>(shape);
}

} // namespace

TutorialVeil::TutorialVeil() {
    const std::shared_ptr<Texture> texture = Assets::area().textures.background;
    _image = create<ImageWithHoles>(texture);
    _aspectRatio = texture->width() / texture->height();
    _image->setAlpha(0.8);
    addChild(_image);
}

void TutorialVeil::clearHoles() { _image->clearHoles(); }

void TutorialVeil::addHole(const Rectangle& hole, double cornerRadius) {
    if (hole.width <= 0 || hole.height <= 0) {
        return; // what it shows isn't there yet
    }
    constexpr double MARGIN = 8; // for the soft edge
    // One scale serves both directions, because draw() keeps the picture's proportions. With x =
    // 100, a margin of 8, the picture at -20 and a scale of 2, the hole begins at (100 - 8 + 20) /
    // 2 = 56.
    const double scale = _image->scaleX();
    const double margin = cornerRadius > 0 ? MARGIN : 0;
    const Rectangle place{(hole.x - margin - _image->x()) / scale, (hole.y - margin - _image->y()) / scale,
        (hole.width + 2 * margin) / scale, (hole.height + 2 * margin) / scale};
    _image->addHole(place, cornerRadius > 0 ? roundHole(hole.width, hole.height, cornerRadius, MARGIN) : nullptr);
}

void TutorialVeil::draw() {
    UIElement::draw();
    // Covers the veil without distortion and lets the rest stick out. A veil of 1000 x 800 with a
    // ratio of 1.5 gets a picture of 1200 x 800 at x = -100.
    const double width = std::max(this->width(), height() * _aspectRatio);
    _image->setWidth(width);
    _image->setHeight(width / _aspectRatio);
    _image->setPosition((this->width() - width) / 2, (height() - width / _aspectRatio) / 2);
}
