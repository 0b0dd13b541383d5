#pragma once

#include "display/Rectangle.h"

// Takes a point from one space to another: x' = a x + c y + tx, y' = b x + d y + ty.
struct Matrix {
    double a = 1;
    double b = 0;
    double c = 0;
    double d = 1;
    double tx = 0;
    double ty = 0;

    Point apply(Point p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }

    // The upright rectangle around the transformed one.
    Rectangle apply(const Rectangle& rectangle) const;

    // Whether there is a way back: nothing was scaled to 0.
    bool invertible() const { return a * d - b * c != 0; }
    Matrix inverse() const;

    // First `inner`, then `outer`.
    friend Matrix operator*(const Matrix& outer, const Matrix& inner) {
        return {outer.a * inner.a + outer.c * inner.b, outer.b * inner.a + outer.d * inner.b,
            outer.a * inner.c + outer.c * inner.d, outer.b * inner.c + outer.d * inner.d,
            outer.a * inner.tx + outer.c * inner.ty + outer.tx, outer.b * inner.tx + outer.d * inner.ty + outer.ty};
    }
};
