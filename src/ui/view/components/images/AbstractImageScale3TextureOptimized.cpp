/*
 * Builds a bar from a left end, its mirror image and a stretched middle. Subclasses choose the
 * regions and set the height; draw then fits the pieces to the current width.
 */
#include "view/components/images/AbstractImageScale3TextureOptimized.h"

#include "view/components/images/pieceOf.h"

#include <algorithm>

void AbstractImageScale3TextureOptimized::draw() {
    UIElement::draw();
    // The right end never moves over the left one. With ends 10 wide, a width of 50 puts it at 40
    // and makes the middle 30; a width of 15 puts it at 10 and leaves the middle 0.
    const double right = std::max(_leftPiece->width(), width() - _rightPiece->width());
    _centerPiece->setWidth(right - _centerPiece->x());
    _rightPiece->setX(right);
}

AbstractImageScale3TextureOptimized::AbstractImageScale3TextureOptimized(
    const Texture& end, const Rectangle& endRegion, const Texture& fill, const Rectangle& fillRegion)
    : _centerPiece(pieceOf(fill, fillRegion)), _leftPiece(pieceOf(end, endRegion)),
      _rightPiece(pieceOf(end, endRegion, Mirrored::HORIZONTALLY)) {
    setTouchable(false);
    _centerPiece->setX(endRegion.width);
    for (const auto& piece : {_centerPiece, _leftPiece, _rightPiece}) {
        addChild(piece);
    }
    setWidth(0);
}
