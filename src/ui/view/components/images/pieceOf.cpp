/*
 * Makes an image of a texture region, flipped on request by a negative scale.
 */
#include "view/components/images/pieceOf.h"

#include "display/Texture.h"

std::shared_ptr<Image> pieceOf(const Texture& texture, const Rectangle& region, Mirrored mirrored) {
    auto piece = create<Image>(std::make_shared<Texture>(texture, region));
    if (mirrored == Mirrored::HORIZONTALLY || mirrored == Mirrored::BOTH) {
        // A flip alone would throw the image to the left of its position. With the pivot at the
        // right edge, that edge lands on the position and the rest extends rightwards.
        piece->setPivotX(region.width);
        piece->setScaleX(-1);
    }
    if (mirrored == Mirrored::VERTICALLY || mirrored == Mirrored::BOTH) {
        piece->setPivotY(region.height);
        piece->setScaleY(-1);
    }
    return piece;
}
