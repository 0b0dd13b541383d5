/*
 * An upright rectangle that can be tested for a point, joined with another or cut by it. The
 * calculations expect sizes that are not negative.
 */
#pragma once

#include "display/Point.h"

#include <algorithm>

struct Rectangle {
    double x = 0;
    double y = 0;
    double width = 0;
    double height = 0;

    double right() const { return x + width; }
    double bottom() const { return y + height; }

    bool contains(Point point) const {
        // The left and top edges belong to it, the right and bottom ones do not. Of two neighbours
        // from 0 to 10 and 10 to 20, only the second contains 10.
        return point.x >= x && point.x < right() && point.y >= y && point.y < bottom();
    }

    // Around both. What has no extent does not count.
    Rectangle united(const Rectangle& other) const {
        // Only a rectangle without both width and height is passed over; a flat line still counts.
        if (width == 0 && height == 0) {
            return other;
        }
        if (other.width == 0 && other.height == 0) {
            return *this;
        }
        const double left = std::min(x, other.x);
        const double top = std::min(y, other.y);
        return {left, top, std::max(right(), other.right()) - left, std::max(bottom(), other.bottom()) - top};
    }

    // Empty, but in place, where the two do not meet.
    Rectangle intersection(const Rectangle& other) const {
        const double left = std::max(x, other.x);
        const double top = std::max(y, other.y);
        // For 0 to 10 and 15 to 20, left is 15 and the difference -5, which becomes a width of 0.
        return {left, top, std::max(0.0, std::min(right(), other.right()) - left),
            std::max(0.0, std::min(bottom(), other.bottom()) - top)};
    }

    bool operator==(const Rectangle&) const = default;
};
