/*
 * Cuts a texture into three pieces along one axis and stretches the middle one to fill the bar.
 * The constructor makes the pieces and sets the thickness but leaves the length at 0, so the owner
 * sets a length and draw places the pieces by it.
 */
#include "view/components/images/ImageScale3.h"

#include "display/Texture.h"
#include "runtime/Numbers.h"
#include "view/components/images/pieceOf.h"

#include <algorithm>

ImageScale3::ImageScale3(
    std::shared_ptr<Texture> texture, double firstSize, double centerSize, const Options& options)
    : _horizontal(options.direction == Direction::HORIZONTAL), _neverHide(options.neverHide) {
    const double length = _horizontal ? texture->width() : texture->height();
    const double thickness = _horizontal ? texture->height() : texture->width();
    // Cuts across the full thickness, so the code below can think in lengths alone for both
    // directions.
    const auto piece = [&](double start, double size) {
        return pieceOf(
            *texture, _horizontal ? Rectangle{start, 0, size, thickness} : Rectangle{0, start, thickness, size});
    };
    _firstPiece = piece(0, firstSize);
    _centerPiece = piece(firstSize, centerSize);
    // The last piece gets what is left: a texture 60 long with a first piece of 20 and a middle of
    // 10 leaves 30. The two sizes together must stay below the length.
    _lastPiece = piece(firstSize + centerSize, length - firstSize - centerSize);
    _horizontal ? _centerPiece->setX(firstSize) : _centerPiece->setY(firstSize);
    for (const auto& each : {_firstPiece, _centerPiece, _lastPiece}) {
        addChild(each);
    }
    // The shortest length that shows is that of the whole texture. With 0 the check in draw does
    // not hide a short bar.
    _minSize = options.useMinSize ? toInt32(length) : 0;
    setWidth(_horizontal ? 0 : thickness);
    setHeight(_horizontal ? thickness : 0);
}

// Changes the pieces along with the element, because draw sets only lengths. A vertical bar
// ignores the call.
void ImageScale3::setHeightForHorizontalLayout(double height) {
    if (_horizontal) {
        setHeight(height);
        for (const auto& piece : {_firstPiece, _centerPiece, _lastPiece}) {
            piece->setHeight(height);
        }
    }
}

void ImageScale3::draw() {
    // Growing comes first, so that the placing and the check below work with the new length.
    if (_neverHide) {
        _horizontal ? setWidth(std::max(width(), _minSize)) : setHeight(std::max(height(), _minSize));
    }
    UIElement::draw();
    if (_horizontal) {
        _lastPiece->setX(width() - _lastPiece->width());
        // In a bar shorter than its two ends the last piece starts before the middle does, so the
        // width is held at 0. With the pieces of 20, 10 and 30, a bar of 100 has its last piece at
        // 70 and a middle of 50.
        _centerPiece->setWidth(std::max(0.0, _lastPiece->x() - _centerPiece->x()));
    } else {
        _lastPiece->setY(height() - _lastPiece->height());
        _centerPiece->setHeight(std::max(0.0, _lastPiece->y() - _centerPiece->y()));
    }
    const bool longEnough = (_horizontal ? width() : height()) >= _minSize;
    for (const auto& piece : {_firstPiece, _centerPiece, _lastPiece}) {
        piece->setVisible(longEnough);
    }
}
