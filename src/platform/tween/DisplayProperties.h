#pragma once

#include "display/DisplayObject.h"
#include "tween/TweenProperty.h"

// What can be tweened of all that is on the stage. SCALE and its two halves are different properties: one tween may
// run on the first beside another on the others.
inline constexpr auto X = tweenProperty<&DisplayObject::x, &DisplayObject::setX>;
inline constexpr auto Y = tweenProperty<&DisplayObject::y, &DisplayObject::setY>;
inline constexpr auto PIVOT_Y = tweenProperty<&DisplayObject::pivotY, &DisplayObject::setPivotY>;
inline constexpr auto SCALE = tweenProperty<&DisplayObject::scale, &DisplayObject::setScale>;
inline constexpr auto SCALE_X = tweenProperty<&DisplayObject::scaleX, &DisplayObject::setScaleX>;
inline constexpr auto SCALE_Y = tweenProperty<&DisplayObject::scaleY, &DisplayObject::setScaleY>;
inline constexpr auto ROTATION = tweenProperty<&DisplayObject::rotation, &DisplayObject::setRotation>;
inline constexpr auto ALPHA = tweenProperty<&DisplayObject::alpha, &DisplayObject::setAlpha>;
inline constexpr auto WIDTH = tweenProperty<&DisplayObject::width, &DisplayObject::setWidth>;
inline constexpr auto HEIGHT = tweenProperty<&DisplayObject::height, &DisplayObject::setHeight>;
