/*
 * Lays nine pieces out as a grid of three by three. A subclass hands them over through setPieces,
 * which must happen before the first draw, since that reads the corner pieces.
 */
#include "view/components/images/AbstractImageScale9.h"

#include "display/Image.h"

#include <algorithm>

void AbstractImageScale9::draw() {
    UIElement::draw();
    const double left = _pieces.front()->width();
    const double top = _pieces.front()->height();
    // The far corners never slide over the near ones, so the middle cannot get a negative size; a
    // panel that is too small sticks out instead.
    const double right = std::max(left, width() - _pieces.back()->width());
    const double bottom = std::max(top, height() - _pieces.back()->height());
    const double xs[] = {0, left, right};
    const double ys[] = {0, top, bottom};
    for (std::size_t i = 0; i < _pieces.size(); ++i) {
        Image& piece = *_pieces[i];
        // The index runs along the rows: piece 5 has column 5 % 3 = 2 and row 5 / 3 = 1, the right
        // edge.
        piece.setPosition(xs[i % 3], ys[i / 3]);
        if (i % 3 == 1) {
            piece.setWidth(right - left);
        }
        if (i / 3 == 1) {
            piece.setHeight(bottom - top);
        }
    }
}

void AbstractImageScale9::setPieces(Pieces pieces) {
    _pieces = std::move(pieces);
    for (const auto& piece : _pieces) {
        addChild(piece);
    }
}
