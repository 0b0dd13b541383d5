/*
 * Rotates a circle image about its middle, frame by frame, once play() has been called.
 */
#include "view/components/CirclePreloader.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "runtime/Numbers.h"

CirclePreloader::CirclePreloader(std::uint32_t color)
    : _body(create<Image>(Assets::common().textures.gui.circle_preloader)) {
    _body->setPivotX(half(_body->width()));
    _body->setPivotY(half(_body->height()));
    _body->setColor(color);
    addChild(_body);
}

void CirclePreloader::play() { frameSignal().addFunction<&CirclePreloader::turn>(this); }

void CirclePreloader::turn(double seconds) {
    // The step grows with the time passed, so the speed doesn't depend on the frame rate: just
    // under one turn a second.
    constexpr double RADIANS_A_SECOND = 6;
    _body->setRotation(_body->rotation() + RADIANS_A_SECOND * seconds);
}
