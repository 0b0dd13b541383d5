/*
 * Takes rectangles through a matrix and finds the matrix that leads back.
 */
#include "display/Matrix.h"

#include <cmath>

Rectangle Matrix::apply(const Rectangle& r) const {
    const Point origin = apply(Point{r.x, r.y});
    // The edges may point left or up after mirroring or turning. Their negative parts move the
    // corner and their lengths add up to the size: with a = -2, a width of 10 at x = 0 covers -20
    // to 0.
    const Point across{a * r.width, b * r.width};
    const Point down{c * r.height, d * r.height};
    return {origin.x + std::min(across.x, 0.0) + std::min(down.x, 0.0),
        origin.y + std::min(across.y, 0.0) + std::min(down.y, 0.0), std::abs(across.x) + std::abs(down.x),
        std::abs(across.y) + std::abs(down.y)};
}

Matrix Matrix::inverse() const {
    // Must not be 0; invertible() tells beforehand.
    const double determinant = a * d - b * c;
    return {d / determinant, -b / determinant, -c / determinant, a / determinant, (c * ty - d * tx) / determinant,
        (b * tx - a * ty) / determinant};
}
