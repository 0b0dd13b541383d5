/*
 * Fills the view with two stacked quads whose vertical gradients meet in the lighter colour at
 * half height, so that they read as one glow. The quads are made one unit large and get their size
 * and place in draw(), which is how they follow the view's size.
 */
#include "view/screens/StatePreloaderBackground.h"

#include "display/Quad.h"

namespace {

constexpr std::uint32_t EDGE_COLOR = 0x0771BD;
constexpr std::uint32_t MIDDLE_COLOR = 0x60B1FE;

std::shared_ptr<Quad> createHalf(std::uint32_t topColor, std::uint32_t bottomColor) {
    const auto half = create<Quad>(1, 1, topColor);
    half->setCorner(Corner::BOTTOM_LEFT, bottomColor);
    half->setCorner(Corner::BOTTOM_RIGHT, bottomColor);
    return half;
}

} // namespace

StatePreloaderBackground::StatePreloaderBackground()
    : _upperHalf(createHalf(EDGE_COLOR, MIDDLE_COLOR)), _lowerHalf(createHalf(MIDDLE_COLOR, EDGE_COLOR)) {
    addChild(_upperHalf);
    addChild(_lowerHalf);
}

void StatePreloaderBackground::draw() {
    for (const auto& half : {_upperHalf, _lowerHalf}) {
        half->setWidth(width());
        half->setHeight(height() / 2);
    }
    _lowerHalf->setY(height() / 2);
    UIElement::draw();
}
