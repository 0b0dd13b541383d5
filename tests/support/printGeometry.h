/*
 * Writes a point as "1, 2" and a rectangle as "1, 2, 3 x 4", through overloads that GoogleTest
 * looks up.
 */
#pragma once

#include "display/Rectangle.h"

#include <ostream>

// How failed expectations show points and rectangles.
inline void PrintTo(const Point& point, std::ostream* stream) { *stream << point.x << ", " << point.y; }
inline void PrintTo(const Rectangle& rectangle, std::ostream* stream) {
    *stream << rectangle.x << ", " << rectangle.y << ", " << rectangle.width << " x " << rectangle.height;
}
