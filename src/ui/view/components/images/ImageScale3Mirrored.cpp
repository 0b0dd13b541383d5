/*
 * Holds a base class for bars with mirrored ends and two subclasses that differ just in how they
 * cut their textures. The base makes the pieces and places them on draw; each subclass passes
 * regions up and then sets the height, which the base leaves alone.
 */
#include "view/components/images/ImageScale3Mirrored.h"

#include "display/Texture.h"
#include "view/components/images/pieceOf.h"

#include <algorithm>

AbstractImageScale3Mirrored::AbstractImageScale3Mirrored(
    const Texture& end, const Rectangle& endRegion, const Texture& fill, const Rectangle& fillRegion)
    : _centerPiece(pieceOf(fill, fillRegion)), _leftPiece(pieceOf(end, endRegion)),
      _rightPiece(pieceOf(end, endRegion, Mirrored::HORIZONTALLY)) {
    setTouchable(false);
    // The middle starts where the left end stops and stays there; draw changes only its width.
    _centerPiece->setX(endRegion.width);
    // The middle is added first, so the ends lie over it.
    for (const auto& piece : {_centerPiece, _leftPiece, _rightPiece}) {
        addChild(piece);
    }
    setWidth(0);
}

void AbstractImageScale3Mirrored::draw() {
    UIElement::draw();
    // Holding this at the left end's width keeps the middle from a negative one. With ends 8 wide,
    // a bar of 30 has its right end at 22 and a middle of 14.
    const double right = std::max(_leftPiece->width(), width() - _rightPiece->width());
    _centerPiece->setWidth(right - _centerPiece->x());
    _rightPiece->setX(right);
}

// The strip has the same height as the end, so the two meet without a step.
ImageScale3HorizontalEdgeTexture::ImageScale3HorizontalEdgeTexture(std::shared_ptr<Texture> texture, double strip)
    : AbstractImageScale3Mirrored(*texture, {0, 0, texture->width() - 2 * strip, texture->height() - 2 * strip},
          *texture, {texture->width() - 2 * strip, 0, strip, texture->height() - 2 * strip}) {
    setHeight(texture->height());
}

ImageScale3HorizontalEdgeFillTexture::ImageScale3HorizontalEdgeFillTexture(
    std::shared_ptr<Texture> edgeTexture, std::shared_ptr<Texture> fillTexture, double trim)
    : AbstractImageScale3Mirrored(*edgeTexture, {0, 0, edgeTexture->width() - trim, edgeTexture->height()},
          *fillTexture, {trim, 0, fillTexture->width() - 2 * trim, fillTexture->height()}) {
    // The pieces keep their own heights; this only makes the element as high as the taller
    // texture.
    setHeight(std::max(edgeTexture->height(), fillTexture->height()));
}
