/*
 * Draws the same image several times, each time clipped to another rectangle: once for each part
 * that the holes leave whole, and once for each shaped hole, through its mask. addHole() splits
 * the parts that a hole meets, and render() goes through what is left.
 */
#include "display/ImageWithHoles.h"

#include "display/Renderer.h"

void ImageWithHoles::addHole(const Rectangle& place, std::shared_ptr<Texture> shape) {
    std::vector<Rectangle> parts;
    for (const Rectangle& part : _wholeParts) {
        const Rectangle hole = part.intersection(place);
        if (hole.width == 0 || hole.height == 0) {
            parts.push_back(part);
            continue;
        }
        // Full strips above and below the hole, and pieces at its height to the left and right. A
        // part of 100 by 100 with a hole of 40 by 10 at (20, 30) leaves heights of 30 and 60 and
        // widths of 20 and 40; empty rests are dropped.
        for (const Rectangle& rest : {
                 Rectangle{part.x, part.y, part.width, hole.y - part.y},
                 Rectangle{part.x, hole.bottom(), part.width, part.bottom() - hole.bottom()},
                 Rectangle{part.x, hole.y, hole.x - part.x, hole.height},
                 Rectangle{hole.right(), hole.y, part.right() - hole.right(), hole.height},
             }) {
            if (rest.width > 0 && rest.height > 0) {
                parts.push_back(rest);
            }
        }
    }
    _wholeParts = std::move(parts);
    if (shape) {
        _shapedHoles.push_back({place, std::move(shape)});
    }
}

void ImageWithHoles::clearHoles() {
    constexpr double FAR = 1e6;
    // One part far larger than a picture stands for the whole, so the texture's size need not be
    // known.
    _wholeParts = {{-FAR, -FAR, 2 * FAR, 2 * FAR}};
    _shapedHoles.clear();
}

void ImageWithHoles::render(Renderer& renderer, const Matrix& transform, double alpha) const {
    const Renderer::State outer = renderer.state();
    const auto renderPart = [&](const Rectangle& place, const std::optional<Renderer::Mask>& mask) {
        Renderer::State state = outer;
        // The outer clip still holds, so no part is drawn beyond it.
        state.clip = outer.clip.intersection(place);
        state.mask = mask;
        renderer.setState(state);
        Image::render(renderer, transform, alpha);
    };
    for (const Rectangle& part : _wholeParts) {
        renderPart(transform.apply(part), outer.mask);
    }
    for (const auto& [place, shape] : _shapedHoles) {
        const Rectangle area = transform.apply(place);
        renderPart(area, Renderer::Mask(*shape, area));
    }
    // What is drawn next must find the state as it was.
    renderer.setState(outer);
}
